namespace Wrenfold.Extensions;

/// <summary>
/// A pet that a child carries, seats, hands to people, dresses, feeds and washes. This file holds its body and its
/// postures; the others of this class hold its look, and where it sits down.
/// </summary>
public sealed partial class WFEPetController : Creature
{
    public enum PetBodyType { Dog = 0, Cat = 1, Hamster = 2, Bird = 3, Lizard = 4, Sloth = 5, Bunny = 6 }

    /// <summary>How far a sloth's head hangs while it sits.</summary>
    const float SlothHead = -0.166f;

    /// <summary>The colours of the patterns as long as nobody has dyed them.</summary>
    public Color[] colorShades = [];
    public PetBodyType bodyType;
    public PetVisualData visualData = new();
    public PetSocketData socketData = new();

    /// <summary>Pets of one kind differ in where their mouths are, and their hats.</summary>
    public Vector2 mouthOffset, hatOffset;
    public Sprite? sitDirtPattern, standDirtPattern;

    /// <summary>Postures move nothing while somebody places the parts by hand.</summary>
    public bool editSession;

    /// <summary>What the places of mouth and hat contain of the offsets.</summary>
    [Stored] Vector2 mouthShift, hatShift;

    readonly Dictionary<string, Collider> colliders = [];

    internal override SpriteDisplay? Head => visualData.headRenderers is [var face, ..] ? face : null;
    internal override bool AreEyesOpen => visualData.AreEyesOpen();
    private protected override SpriteDisplay? Torso => visualData.bodyRenderers is [var body, ..] ? body : null;

    public static string GetGroupString(PetBodyType type) => type.ToString();

    public override string GetGroupString() => GetGroupString(bodyType);

    protected override void Created()
    {
        base.Created();
        TakeShapeOfBody();
        ChangeState(charState, true);
        if (WFEPetDataHolder.Found?.GetPetSettings(this)?.handSound is { } purring) ac = new(this, purring, loop: true);
        if (!WFSharing.isLoading && Chance.Value > 0.5f) SetDirtPatterns();
    }

    protected override void Started() => Run(YStart());

    Steps YStart()
    {
        DraggableObject.TapDelay = 0;
        MeetTray();
        SaveCare.Of(this).Settle(EndMeal).Settle(EndFades);
        // It would be gone when the dummy is turned away.
        SocketFilter.Refuse(this, DraggableObject, static place => place.Object.FirstAbove<WFECharacterMannequin>() != null);
        while (!WFGameManager.HasStarted) yield return Wait.Frame;
        yield return Wait.EndOfFrame;
        CheckView();
    }

    protected override void Removed()
    {
        base.Removed();
        LeaveCarrier();
    }

    /// <summary>Whoever was hidden on a seat sits there again.</summary>
    protected override void SwitchedOn()
    {
        if (DraggableObject.CurrentSocketParent is { } place && !IsInMenu()) SettleIn(place);
        else ChangeState(CharState.Standing, false);
        OpenEyes();
    }

    protected override void SwitchedOff() => EndFades();

    public override void ChangeState(CharState new_state, bool force) => ChangeState(new_state, force, true);

    /// <param name="isReceiving">It stays so, and fingers find it in its new shape.</param>
    public void ChangeState(CharState newState, bool force, bool isReceiving)
    {
        if (newState == charState && !force) return;
        charState = newState;
        switch (newState)
        {
            case CharState.Standing:
                visualData.ChangeToStand();
                EnableBody();
                ChangedToStand();
                HangHead(0);
                break;
            case CharState.Sitting:
                // It looks the way it is drawn, and stays as small as whoever rides there.
                Scale = Vector2.Abs(Scale);
                visualData.ChangeToSit();
                EnableBody();
                ChangedToSit();
                HangHead(SlothHead);
                break;
            case CharState.Sleeping:
                ChangedToSleep();
                break;
        }
        if (dirtPatterns != null) SetDirtPatterns();
        if (!editSession) PlaceParts(isReceiving);
        TellPosture();
    }

    void HangHead(float height)
    {
        if (bodyType != PetBodyType.Sloth) return;
        foreach (var head in visualData.headRenderers) head.Transform.LocalPosition = new(0, height, 0);
    }

    void PlaceParts(bool updatePolygonColliders)
    {
        Shift(socketData.mouth, ref mouthShift, default);
        Shift(socketData.hat, ref hatShift, default);
        WFEPetDataHolder.Found?.GetData(this, updatePolygonColliders);
        Shift(socketData.mouth, ref mouthShift, mouthOffset);
        Shift(socketData.hat, ref hatShift, hatOffset);
    }

    static void Shift(WFBehaviour? part, ref Vector2 shift, Vector2 wanted)
    {
        if (part.Live() is { } place) place.LocalPosition += wanted - shift;
        shift = wanted;
    }

    /// <summary>Places all parts anew, as they lie in the present posture.</summary>
    public void ForceUpdatePositions() => ChangeState(charState, true);

    /// <summary>Shows the present posture anew, without foam.</summary>
    public void ForceUpdateSprites()
    {
        ChangeState(charState, true);
        removeShampooPS();
    }

    /// <summary>All that it wears falls off.</summary>
    public void Undress() => socketData.Empty();

    public void EnableBody() => socketData.ShowBody(true);

    public void DisableBody() => socketData.ShowBody(false);

    private protected override void ShowEyes(bool open)
    {
        if (open) visualData.OpenEyes();
        else visualData.CloseEyes();
    }

    /// <summary>A collider of this pet, made when it is first asked for under a name.</summary>
    public T GetColliderFromIdentifier<T>(string identifier) where T : Collider, new()
    {
        if (colliders.GetValueOrDefault(identifier).Live() is T known) return known;
        var made = Object.Add<T>();
        colliders[identifier] = made;
        return made;
    }

    /// <summary>The outline of a picture, seen from another object.</summary>
    public static Vector2[] GetSpritePointsForPoligon(Transform target, SpriteDisplay renderer)
    {
        var (scale, way) = (renderer.Transform.LocalScale.Flat(), (renderer.Transform.Position - target.Position).Flat());
        return [.. renderer.Sprite?.Outline.Select(point => point * scale + way) ?? []];
    }
}
