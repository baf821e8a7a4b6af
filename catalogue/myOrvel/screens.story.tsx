import { ChangePasswordContainer } from '@/features/MyOrvel/components/forms/ChangePasswordContainer';
import {
  ResendConfirmationContainer,
  ResetPasswordContainer,
} from '@/features/MyOrvel/components/forms/EmailForms';
import { MyOrvelActivationMail } from '@/features/MyOrvel/screens/AccountFormScreens';
import { MyOrvelContactUs } from '@/features/MyOrvel/screens/help/MyOrvelContactUs';
import { MyOrvelConfirmSuccess } from '@/features/MyOrvel/screens/MyOrvelConfirmSuccess';
import { MyOrvelOverview } from '@/features/MyOrvel/screens/MyOrvelOverview';
import { MyOrvelSignup } from '@/features/MyOrvel/screens/MyOrvelSignup';
import {
  MyOrvelActivationEmailSuccess,
  MyOrvelInfoSaveSuccess,
  MyOrvelPassChangeSuccess,
  MyOrvelPassResetSuccess,
  MyOrvelThanksForSignUp,
} from '@/features/MyOrvel/screens/SuccessScreens';
import { MyOrvelAccessibility } from '@/features/MyOrvel/screens/settings/unlistedPages';
import { setTempEmail } from '@/features/MyOrvel/state/profile/actions';
import { alertOn, flag, Screen, storiesOf, story } from '../storyKit';

const title = 'Features/MyORVEL/Screens';

export const accountScreens = storiesOf({
  title,
  stored: [setTempEmail('mirel.oskander@post.example')],
  examples: {
    ConfirmSuccess: MyOrvelConfirmSuccess,
    ThanksForSignUp: MyOrvelThanksForSignUp,
    Signup: MyOrvelSignup,
    Overview: MyOrvelOverview,
    ContactUsContainer: MyOrvelContactUs,
    Accessibility: MyOrvelAccessibility,
    ActivationEmailSuccessScreen: MyOrvelActivationEmailSuccess,
    ResendActivationEmailSuccess: MyOrvelActivationMail,
    ResendConfirmationContainer,
    InfoSaveSuccessScreen: MyOrvelInfoSaveSuccess,
    ResetPasswordContainer,
    PassResetSuccessScreen: MyOrvelPassResetSuccess,
    PassChangeSuccessScreen: MyOrvelPassChangeSuccess,
  },
  Drawing: ({ example }) => <Screen screen={example} />,
});

export const changePassword = story({
  title,
  name: 'ChangePasswordContainer',
  controls: { isLoading: flag(false) },
  Example: ({ controls }) => (
    <ChangePasswordContainer {...controls} changePass={alertOn('Change Pass pressed')} />
  ),
});
