namespace Wrenfold.Custom;

/// <summary>Speakers that dance in frames, and stand still on the first of them.</summary>
static class SpeakerFrames
{
    public static void Set(IEnumerable<RComponent> speakers, bool on)
    {
        foreach (var speaker in speakers)
        {
            if (speaker.GetTarget<WFEObjectAnimation>() is not { } frames) continue;
            if (on) frames.PlayTheAnimation();
            else frames.StandStill();
        }
    }
}
