namespace Wrenfold.Extensions;

/// <summary>How the things around a bed wake somebody who lies in it, and lull them to sleep again.</summary>
static class Sleeper
{
    /// <summary>Who lies in a bed.</summary>
    public static WFECharacterController? In(WFSocket? bed) => bed.Live()?.Object.FirstBelow<WFECharacterController>();

    /// <summary>No blinking changes their eyes until they leave the bed.</summary>
    public static void ShowEyes(this WFECharacterController sleeper, bool open)
    {
        if (open)
        {
            sleeper.visualData.OpenEyes();
            sleeper.OpenCharacterEyes(lockEyesState: true);
        }
        else
        {
            sleeper.visualData.CloseEyes();
            sleeper.CloseCharacterEyes(lockEyesState: true);
        }
    }

    public static void Wake(this WFECharacterController sleeper)
    {
        sleeper.ShowEyes(true);
        sleeper.SleepAudioController?.Stop();
    }

    public static void Lull(this WFECharacterController sleeper)
    {
        sleeper.ShowEyes(false);
        sleeper.SleepAudioController?.Play();
    }

    /// <summary>Up again, they look and blink like everybody.</summary>
    public static void GetUp(this WFECharacterController sleeper)
    {
        sleeper.visualData.OpenEyes();
        sleeper.OpenCharacterEyes(lockEyesState: false);
    }
}
