namespace Wrenfold.Custom;

/// <summary>A press sends it round from point to point, and back to its dock. Another one stops it where it is.</summary>
public sealed class WFCHomeVacuumRobot : WFBehaviour
{
    /// <summary>The next point of the tour; 0 at rest, and on the last stretch home.</summary>
    public int pathIndex;

    /// <summary>The first one is the dock.</summary>
    public Transform[] path = [];
    public float vacuumRobotSpeed = 1;

    /// <summary>Shows while it runs.</summary>
    public SceneObject? onState;
    public bool isOn;
    public SoundClip? workingSound;

    WFClickableObject? clickable;
    SortGroup? sortingGroup;
    OwnedSound? motor;

    protected override void Started()
    {
        sortingGroup = Object.First<SortGroup>();
        motor = new(this, workingSound, loop: true);
        // When the game is closed on its way, it stands there and waits for a press.
        SaveCare.Of(this).Settle(Stop);
        if (Fill(out clickable)) Touches.Hear(this, clickable, down: HandleOnPointerDown);
    }

    protected override void Frame()
    {
        if (isOn && sortingGroup.Live() is { } group) group.SortingOrder = WFUtilities.GetOrderByY(WorldPositionY);
    }

    void HandleOnPointerDown(object sender, Vector2 position)
    {
        SwitchState(!isOn);
        if (pathIndex == 0 && path.Length > 1) pathIndex = 1;
        MoveTo(pathIndex);
    }

    void Stop()
    {
        Glide.Stop(this);
        SwitchState(false);
    }

    void SwitchState(bool state)
    {
        isOn = state;
        motor!.Set(state);
        if (onState.Live() is { } shown) shown.Active = state;
    }

    void MoveTo(int index)
    {
        Glide.Stop(this);
        if (!isOn || index >= path.Length) return;
        var isLast = pathIndex == 0;
        if (!isLast) pathIndex = (pathIndex + 1) % path.Length;
        Glide.Place(this, Object, path[index].Position.Flat(), speed: vacuumRobotSpeed, ease: Ease.Linear, then: () =>
        {
            if (isLast) SwitchState(false);
            else MoveTo(pathIndex);
        });
    }
}
