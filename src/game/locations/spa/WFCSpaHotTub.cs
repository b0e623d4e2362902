namespace Wrenfold.Custom;

/// <summary>A tub that begins to bubble with a tap and rests with the next one. It goes on the next day.</summary>
public sealed class WFCSpaHotTub : WFBehaviour
{
    /// <summary>The bubbles that rise.</summary>
    public WFEInstantiateParticleSystem? part;

    /// <summary>Each button, lit and unlit.</summary>
    public RObject buttonOnOn = new(), buttonOnOff = new(), buttonOffOn = new(), buttonOffOff = new();
    public SoundClip? loop;

    /// <summary>How the water looks at rest, while it bubbles, and on the way from one to the other.</summary>
    public RComponent animLoopOff = new(), animLoopOn = new(), animGoingOn = new();
    public bool isOn;

    OwnedSound? loopContr;

    protected override void Started()
    {
        loopContr = new(this, loop, loop: true);
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), isOn, Show, _ => Change());
        RefWait.When(this, Join, animGoingOn);
        SaveCare.Of(this).Settle(Arrive).Refresh(_ => Arrive());
    }

    void Join()
    {
        var going = animGoingOn.GetTarget<WFEObjectAnimation>()!;
        Delegate arrive = _ => Arrive();
        FrameEnds.Hear(this, going, last: arrive, first: arrive);
    }

    void Show(bool on)
    {
        isOn = on;
        part.Live()?.Set(on);
        loopContr!.Set(on);
        OneShown.Either(on, buttonOnOn.Target, buttonOnOff.Target);
        OneShown.Either(on, buttonOffOff.Target, buttonOffOn.Target);
    }

    /// <summary>From where it stands, so that a hasty finger turns it round halfway.</summary>
    void Change()
    {
        if (animGoingOn.GetTarget<WFEObjectAnimation>() is not { } going)
        {
            Arrive();
            return;
        }
        Loop(animLoopOff, false);
        Loop(animLoopOn, false);
        going.Active = true;
        going.inverse = !isOn;
        going.PlayTheAnimation();
    }

    void Arrive()
    {
        if (animGoingOn.GetTarget<WFEObjectAnimation>() is { } going)
        {
            going.StandStill();
            going.index = isOn ? going.objects.Length - 1 : 0;
            going.Active = false;
        }
        Loop(animLoopOff, !isOn);
        Loop(animLoopOn, isOn);
    }

    static void Loop(RComponent water, bool on)
    {
        if (water.GetTarget<WFEObjectAnimation>() is not { } frames) return;
        frames.StopAnimation(true);
        frames.Active = on;
        if (on) frames.PlayTheAnimation();
    }
}
