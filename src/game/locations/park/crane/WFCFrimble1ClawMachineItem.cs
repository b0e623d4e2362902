/*
 * Keeps one shared list of the living toys and brings a hidden one back whenever the prize spawner
 * gains a draggable. Toys enter the list hidden; after loading, the first refresh that finds a
 * spawner subscribes a single static handler for them all and tries to show one toy for each
 * available prize. Body, collider and picture are switched together, and the picture's flag alone
 * later tells whether a toy is hidden.
 */
namespace Wrenfold.Custom;

/// <summary>A toy in the crane. Each that was won shows again when a prize is back.</summary>
public sealed class WFCFrimble1ClawMachineItem : WFBehaviour
{
    const float FallTime = 0.2f;

    static readonly List<WFCFrimble1ClawMachineItem> items = [];
    static WFCFrimble1ClawMachine? clawMachine;
    static bool isListeningSpawner;
    /// <summary>
    /// The spawner that carries the handler, kept so that the handler can be taken off without
    /// asking the machine again.
    /// </summary>
    static WFClickSpawner? heard;

    /// <summary>Where it comes back to, in the world.</summary>
    public Vector2 defaultPosition = new(509, 5.5f);

    /// <summary>That is where it lies in the beginning.</summary>
    public bool startPositionAsDefault = true;

    readonly WorkLock falling;

    public WFCFrimble1ClawMachineItem() => falling = new(this);

    public Sprite? GetSprite => GetSpriteRenderer?.Sprite;
    public SpriteDisplay? GetSpriteRenderer => Object.FirstBelow<SpriteDisplay>(inactiveToo: true);
    public PhysicsBody? GetRigidbody2D => Object.FirstBelow<PhysicsBody>(inactiveToo: true);
    public Collider? GetCollider2D => Object.FirstBelow<Collider>(inactiveToo: true);
    public bool IsActive => GetSpriteRenderer is { Enabled: true };

    protected override void Created()
    {
        items.Add(this);
        Disable();
        if (startPositionAsDefault) defaultPosition = WorldPosition;
    }

    protected override void Started()
    {
        // A machine that went with its scene is no longer live, so the one above this toy takes
        // its place.
        clawMachine = clawMachine.Live() ?? Object.FirstAbove<WFCFrimble1ClawMachine>();
        SaveCare.Of(this).Refresh(static _ => SetSpawnerListener());
        if (WFGameManager.Instance is not { } game) return;
        game.onBeforeReset += StopListening;
        AtEnd(() => game.onBeforeReset -= StopListening);
    }

    /// <summary>With the last toy of a scene its spawner is forgotten: the next scene has another one.</summary>
    protected override void Removed()
    {
        items.Remove(this);
        if (items.Count == 0) StopListening(this);
    }

    static void StopListening(object sender)
    {
        if (heard.Live() is { } spawner) spawner.OnDraggableAdded -= EnableRandomDisabled;
        isListeningSpawner = false;
    }

    static void SetSpawnerListener()
    {
        // The flag lets one toy subscribe for all; a second subscription would bring back two toys
        // for each prize.
        if (isListeningSpawner || (heard = clawMachine.Live()?.Spawner) is not { } spawner) return;
        isListeningSpawner = true;
        spawner.OnDraggableAdded += EnableRandomDisabled;
        // With three prizes available, up to three hidden toys appear; a round that finds none
        // hidden does nothing.
        for (var left = spawner.AvailItemsCount; left > 0; left--) EnableRandomDisabled();
    }

    static void EnableRandomDisabled(object sender, WFBehaviour prize) => EnableRandomDisabled();

    public static void EnableRandomDisabled()
    {
        // Takes the first hidden toy in order of creation; chance enters only with the sprite that
        // Reset draws.
        if (items.Find(static item => item.Live() is { IsActive: false }) is not { } hidden) return;
        hidden.Reset();
        hidden.Enable();
    }

    public void Enable() => Show(true);

    public void Disable() => Show(false);

    void Show(bool on)
    {
        if (GetRigidbody2D is { } body) body.Kind = on ? BodyKind.Dynamic : BodyKind.Static;
        if (GetCollider2D is { } collider) collider.Enabled = on;
        if (GetSpriteRenderer is { } picture) picture.Enabled = on;
    }

    /// <summary>Another toy, in the old place.</summary>
    public void Reset()
    {
        // The old picture stays when no machine is above or it has no sprites to draw from.
        if (GetSpriteRenderer is { } picture && Object.FirstAbove<WFCFrimble1ClawMachine>()?.RandomItemSprite is { } drawn) picture.Sprite = drawn;
        WorldPosition = defaultPosition;
    }

    public void InvokeReset(float delay) => CallLater(nameof(Reset), delay);

    /// <summary>It falls out between the hooks.</summary>
    public void DisableColliderTemporaly() => falling.For(FallTime, GetCollider2D);
}
