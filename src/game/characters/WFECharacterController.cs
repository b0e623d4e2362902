namespace Wrenfold.Extensions;

/// <summary>
/// A person that a child picks up, seats, puts to bed and takes along. This file holds who it is and what it wears; the
/// others of this class hold its postures, its look, and where it sits down.
/// </summary>
public sealed partial class WFECharacterController : Creature
{
    /// <summary>Everybody who is here, also those who wait in the tray.</summary>
    public static readonly List<WFECharacterController> characters = [];

    public CharacterBodyType bodyType;
    public CharacterGender gender;
    public CharacterVisualData visualData = new();
    public CharacterSocketData socketData = new();

    readonly Dictionary<string, Collider> colliders = [];

    internal override SpriteDisplay? Head => visualData.headRenderer;
    internal override bool AreEyesOpen => visualData.AreEyesOpen();
    private protected override SpriteDisplay? Torso => visualData.bodyRenderer;
    internal override bool IsVisitor => Object.First<WFShareItem>() is { } item && !item.shareInformations.BelongToThisGame();

    public static string GetGroupString(CharacterBodyType type, CharacterGender gender) => $"{type}{gender}";

    public override string GetGroupString() => GetGroupString(bodyType, gender);

    protected override void Created()
    {
        base.Created();
        if (!Enabled) return;
        characters.Add(this);
        visualData.NormalHair();
        if (visualData.eyesLaughRenderer.Live() == null || visualData.hairRenderer2.Live() == null)
            WFCDebugLogDisplayer.OwnPrinterError($"<b>Please make sure you update the Character{Name}</b>\nSelect the character, Click ''Character Editor'' and close the new window. Done.", this);
        foreach (var slot in socketData.Slots) slot.OnReceivedObject += SocketRecieve;
        foreach (var hand in socketData.Hands)
        {
            hand.draggableIgnoreInterogations += SocketIgnoreChecks_Hands;
            TwoInHand.In(this, hand, HoldInSight);
            hand.draggableIgnoreInterogations += (thing, _) => IsCrowded(hand, thing) || IsBehindFurniture(hand) || HangsBelowFloor(thing);
        }
        hairColor = visualData.hairRenderer.Live()?.Color ?? Color.White;
        TakeShapeOfBody();
        foreach (var slot in Object.AllBelow<WFSocket>()) slot.Object.FirstOrAdd<WFELimitSocketInteractionToOne>();
        ForceUpdatePositions();
        StandOnFeet();
    }

    protected override void Started() => Run(YStart());

    Steps YStart()
    {
        DraggableObject.TapDelay = 0;
        MeetTray();
        foreach (var slot in socketData.Outlining) Sockets.Hear(this, slot, SocketUpdated, SocketUpdated);
        DraggableObject.socketIgnoreInterogations += ShouldIgnoreSocket;

        while (!WFGameManager.HasStarted) yield return Wait.Frame;
        yield return Wait.EndOfFrame;
        ForceUpdatePositions();
        TakeFullSize();
        if (!IsInMenu()) FitVisibility();
        CheckView();
    }

    /// <summary>People are as large in a small seat as on the floor, and the next day as well. Only what they sit in may change that.</summary>
    void TakeFullSize()
    {
        if (Object.FirstAbove<IRiderSize>() is { RiderSize: { } size })
        {
            // A baby in the arms of a small rider is small by that already.
            Scale = new(Object.Parent?.FirstAbove<Creature>() == null ? size : 1);
            return;
        }
        var above = Transform.Parent?.WorldScale ?? Vector3.One;
        Transform.LocalScale = above.X == 0 || above.Y == 0 ? Vector3.One : new(1 / MathF.Abs(above.X), 1 / MathF.Abs(above.Y), 1);
    }

    protected override void Removed()
    {
        base.Removed();
        characters.Remove(this);
        if (DraggableObject.Live() is { } body) body.socketIgnoreInterogations -= ShouldIgnoreSocket;
    }

    /// <summary>What a person wears or holds is saved with it; only what may travel to other games is saved as itself.</summary>
    public void SocketRecieve(object sender, WFDraggableObject draggable)
    {
        const int partOfWearer = 0x10;
        if (draggable.Object.NeverSaved) return;
        if (draggable.Object.First<WFShareItem>() is { enabledSharing: true }) draggable.Object.SaveFlags = 0;
        else draggable.Object.SaveFlags |= partOfWearer;
        // Else it would stay larger than its owner, who grows again on leaving the seat.
        if (Object.FirstAbove<IRiderSize>() is { RiderSize: not null }) draggable.Scale = Vector2.One;
        if (SocketIgnoreChecks(draggable)) ((WFSocket)sender).Discard(draggable);
    }

    public bool SocketIgnoreChecks(WFDraggableObject draggable) => SocketIgnoreChecks_Hands(draggable, Vector2.Zero);

    /// <summary>Babies do not carry pets.</summary>
    public bool SocketIgnoreChecks_Hands(WFDraggableObject draggable, Vector2 position) => bodyType == CharacterBodyType.Baby && draggable.Object.Has<WFEPetController>();

    /// <summary>Somebody who is carried fills a hand, and would cover whatever else is in it.</summary>
    static bool IsCrowded(WFSocket hand, WFDraggableObject thing) =>
        hand.FirstChild is { } held && held != thing && (held.Object.Has<Creature>() || thing.Object.Has<Creature>());

    /// <summary>Where this person does not go: into the arms of somebody too small, and onto shop dummies.</summary>
    public bool ShouldIgnoreSocket(WFSocket socket)
    {
        if (socket.Object.FirstAbove<WFECharacterController>() is { } carrier)
            return bodyType == CharacterBodyType.Baby && carrier.bodyType is CharacterBodyType.Child or CharacterBodyType.Baby;
        return socket.Object.FirstAbove<WFECharacterMannequin>() != null;
    }

    /// <summary>A collider of this person, searched for once under each name.</summary>
    public T? GetColliderFromIdentifier<T>(string identifier) where T : Collider
    {
        if (colliders.GetValueOrDefault(identifier).Live() is T known) return known;
        if (Object.First<T>() is not { } found) return null;
        colliders[identifier] = found;
        return found;
    }
}
