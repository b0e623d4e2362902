/*
 * Plays the prize show when PlayPrizeAnimation is called with the number of tickets won. Scale
 * parts marked active start at once and can start further parts by index, when they begin or when
 * they are done, while rotate parts wait out their own delay and then swing. Which ticket pictures
 * appear is decided by the setActiveOnStart flag that each scale part carries. At start the
 * tickets are hidden, and Finish is handed to SaveCare to bring running parts to their end.
 */
namespace Wrenfold.Custom;

/// <summary>The show after a turn: as many ticket pictures as it has won.</summary>
public sealed class WFCFrimble1GamePrizeAnimation : Behaviour
{
    public SetActiveItem[] activeTargets = [];
    public PrizeAnimation[] scaleTo = [];
    public PrizeLoopAnimation[] rotateTo = [];

    /// <summary>The ticket pictures, in their order.</summary>
    public SceneObject[] tickets = [];

    protected override void Started()
    {
        // What was won on another day is no longer told.
        foreach (var ticket in tickets)
            if (ticket.Live() is { } picture) picture.Active = false;
        SaveCare.Of(this).Settle(Finish);
    }

    /// <summary>Each part may start another one.</summary>
    void Finish()
    {
        // One pass for each part is enough for the longest chain without repeats, and the count
        // keeps a chain that leads back to itself from running on forever.
        foreach (var _ in scaleTo) Glide.Finish(this);
    }

    public void PlayPrizeAnimation(int ticketCount)
    {
        foreach (var part in scaleTo)
            if (part.isActive) ScaleTo(part);
        foreach (var part in rotateTo)
            if (part.isActive) Run(Swing(part));
        foreach (var target in activeTargets) target.SetActive();
        // With a count of 2, the parts of tickets 0 and 1 get true and later tickets false.
        // ScaleTo reads the flag when a part begins, so this reaches the parts that a chain starts
        // later.
        foreach (var part in scaleTo)
            if (Array.IndexOf(tickets, part.animatedObject) is >= 0 and var index) part.setActiveOnStart = index < ticketCount;
    }

    void ScaleTo(PrizeAnimation part)
    {
        WFSoundManager.Instance?.Play(part.sound, delay: part.delay);
        if (part.animatedObject.Live() is not { } thing) return;
        thing.Transform.LocalScale = Vector3.Zero;
        if (part.setActiveOnStart) thing.Active = true;
        Tweens.ScaleTo(thing, new()
        {
            To = part.value, Delay = part.delay, Time = part.time, Loop = part.looptype, Ease = part.easetype, Owner = this,
            Begun = Chained(part.onStartScaleToIndex), Then = Chained(part.onCompleteScaleToIndex),
        });
    }

    /// <summary>
    /// An index outside the array, such as -1, ends the chain.
    /// </summary>
    Action? Chained(int index) => index >= 0 && index < scaleTo.Length ? () => ScaleTo(scaleTo[index]) : null;

    Steps Swing(PrizeLoopAnimation part)
    {
        yield return part.delay;
        part.currentLoopCount = 0;
        RotateToPing(part);
    }

    void RotateToPing(PrizeLoopAnimation part)
    {
        part.currentLoopCount++;
        // With a loopCount of 2 it turns to value, to -value, to value, to -value and then to
        // zero. With 0 nothing turns at all.
        if (part.loopCount >= part.currentLoopCount) Rotate(part, part.value, () => RotateToPong(part));
    }

    void RotateToPong(PrizeLoopAnimation part) => Rotate(part, -part.value, () => RotateToDefault(part));

    void RotateToDefault(PrizeLoopAnimation part)
    {
        if (part.currentLoopCount < part.loopCount) RotateToPing(part);
        else Rotate(part, Vector3.Zero, null);
    }

    void Rotate(PrizeLoopAnimation part, Vector3 angles, Action? then)
    {
        if (part.animatedObject.Live() is { } thing)
            Tweens.RotateTo(thing, new() { To = angles, Local = true, Time = part.time, Loop = part.looptype, Ease = part.easetype, Owner = this, Then = then });
    }
}
