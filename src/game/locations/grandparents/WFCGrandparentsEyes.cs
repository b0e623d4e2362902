namespace Wrenfold.Custom.Grandparents;

/// <summary>Two eyes that wander to and fro in the dark as long as somebody is in the bedroom.</summary>
public sealed class WFCGrandparentsEyes : WFBehaviour
{
    const string Drifting = "eyes";
    const float Far = 0.04f, Time = 5;

    public SceneObject? targetObject;

    InRoom? bedroom;
    float home;

    protected override void Started()
    {
        home = targetObject.Live()?.Transform.LocalPosition.X ?? 0;
        bedroom = new(this, static room => room == "BedRoom", Drift);
        SaveCare.Of(this).Settle(GoHome).Resume(() => Drift(bedroom.Shows));
    }

    /// <summary>They go on from where they stood still, and always the whole way.</summary>
    void Drift(bool shows)
    {
        if (targetObject.Live() is not { } eyes) return;
        if (!shows) Tweens.Pause(eyes, Drifting);
        else if (Tweens.IsRunning(eyes, Drifting)) Tweens.Resume(eyes, Drifting);
        else Tweens.MoveTo(eyes, new() { X = Far, Time = Time, Ease = Ease.Linear, Loop = Loop.BackAndForth, Local = true, Name = Drifting, Owner = this });
    }

    void GoHome()
    {
        if (targetObject.Live() is not { } eyes) return;
        Tweens.Stop(eyes, Drifting);
        eyes.Transform.LocalPosition = eyes.Transform.LocalPosition with { X = home };
    }
}
