/*
 * Leads the player through two choices and then bakes, behind a door drawn as a row of frames.
 * Accept opens the choice of kind, FinishChangeBread ends it and opens the choice of result, and
 * FinishChangeBreadResults ends that and calls Bake. The two disable flags keep this order, so a
 * tap at the wrong stage does nothing. Taps and baking move the door through SetDoor, which keeps
 * isOpen, the gate on the socket's collider and the frames in step.
 */
namespace Wrenfold.Custom;

/// <summary>A baking machine with a door. The kind is chosen first, then what it becomes. A cake that is put back comes out whole.</summary>
public sealed class WFCBakeyCakeMachinev2 : BatterMachine
{
    const float FrameTime = 0.1f, FallsAfter = 1;

    public event Delegate? OnProductBaked;

    public WFClickableObject? finishedChangeBread, finishedChangeBreadResults, doorHandler;

    /// <summary>The closed door first, the open one last.</summary>
    public SceneObject[] door = [];
    public SoundClip? openSound, closeSound, workingSound;
    public bool isOpen;

    /// <summary>The kind is not to be chosen now, nor what it becomes.</summary>
    public bool disableRightButton = true, disableLeftButton = true;

    /// <summary>Cakes that wait out of sight for slices from other places.</summary>
    public WFDraggableObject[] missingSlice = [];

    readonly OneRun doorAnimation;

    /// <summary>Nothing is put through the glass.</summary>
    StateGate? inside;

    public WFCBakeyCakeMachinev2() => doorAnimation = new(this);

    protected override void Started()
    {
        base.Started();
        HearArrows(changeBread, ChangeBread);
        HearArrows(changeBreadResults, ChangeBreadResult);
        Taps.Hear(this, finishedChangeBread, FinishChangeBread);
        Taps.Hear(this, finishedChangeBreadResults, FinishChangeBreadResults);
        Taps.Hear(this, doorHandler, () => SetDoor(!isOpen));
        Sockets.Hear(this, targetSock.GetTarget<WFSocket>(), TakeBack);
        inside = new StateGate(this, isOpen).WhenOpen(targetSock.GetTarget<WFSocket>()?.Collider);
        ShowDoor();
        SaveCare.Of(this).Settle(ShowDoor).Refresh(BringBackWhole, delay: 0.2f);
    }

    void HearArrows(WFClickableObject? arrows, Action<bool> change)
    {
        if (arrows.Live() is not { } input) return;
        // A press to the right of the arrows' own position means next, any other means previous.
        Touches.Hear(this, input, down: (_, position) => change(position.X > input.WorldPositionX));
    }

    /// <summary>
    /// The socket is emptied one second in, but no later than 0.4 of the run, so that this comes
    /// before the door shuts at 0.5. A delay of 5 gives 1 / 5 = 0.2; a delay of 2 would give 0.5
    /// and is held to 0.4.
    /// </summary>
    protected override WorkRun MakeRun(WorkRun run) => run.At(MathF.Min(0.4f, FallsAfter / delay), DiscardSocket).At(0.5f, () => SetDoor(false));

    protected override void ShowChoice()
    {
        if (breadTypeSR.Live() is { } kind) (kind.Sprite, kind.Enabled) = (Kind.breadType, hasAccepted);
        // The flag is set again when the kind is confirmed, so the result stays hidden while the
        // kind is still being chosen.
        if (breadResultSR.Live() is { } result) (result.Sprite, result.Enabled) = (Result.breadResult, hasAccepted && disableRightButton);
    }

    protected override void Accept()
    {
        disableRightButton = false;
        base.Accept();
        Grow(breadTypeSR);
    }

    void ChangeBread(bool next)
    {
        if (disableRightButton) return;
        ChooseKind(next);
        ShowChoice();
        Grow(breadTypeSR);
    }

    void FinishChangeBread()
    {
        if (disableRightButton) return;
        (disableRightButton, disableLeftButton) = (true, false);
        ShowChoice();
        Grow(breadResultSR);
    }

    void ChangeBreadResult(bool next)
    {
        if (disableLeftButton) return;
        ChooseResult(next);
        ShowChoice();
        Grow(breadResultSR);
    }

    void FinishChangeBreadResults()
    {
        if (disableLeftButton) return;
        disableLeftButton = true;
        // With an empty socket the door stays as it is, for there is nothing to throw out.
        if (targetSock.GetTarget<WFSocket>() is { Count: > 0 }) SetDoor(true);
        Bake();
        WFSoundManager.Instance?.Play(workingSound, is3D: true, target: Transform);
        OnProductBaked?.Invoke(this);
    }

    void SetDoor(bool open)
    {
        // A call during the animation is dropped, not queued: OpenCloseDoor reads isOpen at every
        // step, and a change midway would turn its frames round.
        if (isOpen == open || doorAnimation.IsRunning) return;
        inside!.Set(isOpen = open);
        WFSoundManager.Instance?.Play(open ? openSound : closeSound);
        doorAnimation.Start(OpenCloseDoor());
    }

    Steps OpenCloseDoor()
    {
        for (var i = 1; i < door.Length; i++)
        {
            // Begins with the frame next to the one that shows. With four frames, opening shows 1,
            // 2, 3 and closing 2, 1, 0.
            ShowFrame(isOpen ? i : door.Length - 1 - i);
            yield return FrameTime;
        }
    }

    /// <summary>As it stands when nothing moves.</summary>
    void ShowDoor()
    {
        // A run still under way would put its next frame over this one.
        doorAnimation.Stop();
        ShowFrame(isOpen ? door.Length - 1 : 0);
    }

    void ShowFrame(int shown)
    {
        for (var i = 0; i < door.Length; i++) door[i].Active = i == shown;
    }

    /// <summary>Its slices come home. Those that are in another place are waited for.</summary>
    void TakeBack(object sender, WFDraggableObject cake)
    {
        if (CakeSlices.Of(cake.Object) is not { } slices || CakeSlices.CallHome(slices)) return;
        missingSlice = CakeSlices.Park(cake, (WFSocket)sender, this, missingSlice);
    }

    void BringBackWhole(bool isNew) => missingSlice = CakeSlices.SendWholeHome(missingSlice);
}
