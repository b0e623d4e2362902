/*
 * Holds a ball frozen until a release during a running game turns the finger's path into a kick.
 * The press stores a screen position, the release compares it with its own, and onThrow tells
 * listeners. SetCanThrow switches between waiting and thrown; both Reset methods lead back to it.
 * The ball list, the event and the game are static, so the balls share them.
 */
namespace Wrenfold.Custom;

/// <summary>Waits until a finger flicks it: the longer the flick, the farther it flies.</summary>
public sealed class WFCFrimble1Basketball : WFInteractive
{
    public delegate void OnThrowEvent(object sender);

    const string Return = "ResetPosition";
    const float Tap = 0.03f;

    public static readonly List<WFCFrimble1Basketball> basketballs = [];
    public static OnThrowEvent? onThrow;
    static WFCFrimble1BasketballGame? basketballGame;

    /// <summary>For a flick across the whole screen.</summary>
    public float forceMultiplier = 10;

    /// <summary>What a mere tap counts for, in shares of the screen: small children tap first.</summary>
    public Vector2 tapFlick;

    /// <summary>Where it is thrown from, in the world.</summary>
    public Vector2 defaultPosition;
    public SoundClip? throwSound;
    PhysicsBody thisBody = null!;
    Vector2 downPosition;
    bool canThrow = true;

    /// <summary>Thrown, and not back in the rack.</summary>
    public bool IsFlying { get; private set; }

    protected override void Created()
    {
        base.Created();
        thisBody = Object.First<PhysicsBody>() ?? Object.Add<PhysicsBody>();
        basketballs.Add(this);
    }

    protected override void Started()
    {
        // The first ball to find the game finds it for the rest; a game that is gone is looked up
        // again.
        basketballGame = basketballGame.Live() ?? Object.FirstAbove<WFCFrimble1BasketballGame>();
        WFCFrimble1Game.MeetEachOtherOnly(Object);
        // Nor do balls stop one another.
        foreach (var collider in Object.AllBelow<Collider>()) collider.PassesItsLike = true;
    }

    protected override void Removed()
    {
        basketballs.Remove(this);
        base.Removed();
    }

    protected override void SwitchedOn() => SetCanThrow(true);

    public void SetCanThrow(bool value)
    {
        canThrow = value;
        if (value) IsFlying = false;
        thisBody.Frozen = value ? FrozenAxes.X | FrozenAxes.Y | FrozenAxes.Rotation : FrozenAxes.None;
        if (value) (thisBody.Velocity, thisBody.TurningSpeed) = (default, 0);
    }

    /// <summary>
    /// Without a camera both ends of a flick are (0, 0), and it counts as a tap.
    /// </summary>
    static Vector2 OnScreen(Vector2 position) => WFCameraBounds.Instance?.GameCamera.WorldToView(position.At(0)) ?? default;

    protected override void OnPointerDown(object sender, Vector2 position) => downPosition = OnScreen(position);

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (!canThrow || basketballGame.Live() is not { IsPlaying: true }) return;
        // Unfreezes the body first, as frozen axes would hold it against the kick.
        SetCanThrow(false);
        IsFlying = true;
        var flick = OnScreen(position) - downPosition;
        // Half a screen at a multiplier of 10 kicks with 5; a path of 0.02 is under Tap and uses
        // tapFlick.
        thisBody.Kick(forceMultiplier * (flick.Length() < Tap ? tapFlick : flick));
        WFSoundManager.Instance?.Play(throwSound);
        onThrow?.Invoke(this);
    }

    public void ResetPosition() => WorldPosition = defaultPosition;

    public void Reset()
    {
        ResetPosition();
        SetCanThrow(true);
    }

    public void Reset(Vector3 moveFrom, float time)
    {
        Transform.Position = moveFrom;
        // canThrow and IsFlying change only on arrival, so a thrown ball cannot be thrown again on
        // its way.
        Tweens.MoveTo(Object, new() { Name = Return, To = defaultPosition.At(0), Time = time, Ease = Ease.Linear, Owner = this, Then = () => SetCanThrow(true) });
    }

    public void StartGame() => basketballGame.Live()?.StartGame();
}
