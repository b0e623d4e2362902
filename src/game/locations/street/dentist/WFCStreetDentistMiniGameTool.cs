namespace Wrenfold.Custom.Street;

/// <summary>One of the dentist's animals. It follows the finger, and goes back to its place on the counter.</summary>
public sealed class WFCStreetDentistMiniGameTool : WFBehaviour
{
    const float HeldScale = 1.2f, TurnTime = 0.5f, GrowTime = 0.3f;

    /// <summary>Where it rests: where content puts it.</summary>
    [Unsaved] public Vector2 origin;
    [Unsaved] public float oRotation;
    public float pickedUpRotation;
    public WFEInstantiateParticleSystem? particleInst;

    /// <summary>Of the pliers: what closes, and the tooth that they have pulled.</summary>
    public Transform? jaw;
    public SceneObject? tooth;

    WFClickableObject? clickable;

    public bool hasTooth
    {
        get => tooth.Live() is { Active: true };
        set => tooth.Live()?.Active = value;
    }

    protected override void Created()
    {
        (origin, oRotation) = (LocalPosition, LocalRotation);
        clickable = Object.First<WFClickableObject>()!;
        Touches.Hear(this, clickable, down: Take, hold: Follow, up: Release);
    }

    public void ResetTool()
    {
        Glide.Stop(this);
        (LocalPosition, LocalRotation, Scale) = (origin, oRotation, Vector2.One);
        hasTooth = false;
        Close(0);
        Rub(false);
    }

    /// <summary>What it does on a tooth is seen, and heard while it moves.</summary>
    public void Rub(bool on)
    {
        clickable!.pointerHoldSoundvolume = on ? 1 : 0;
        particleInst.Live()?.Set(on);
    }

    /// <summary>The jaws of the pliers, by so many degrees.</summary>
    public void Close(float angle) => jaw.Live()?.LocalAngles = new(0, 0, -angle);

    void Take(object sender, Vector2 position)
    {
        Glide.Stop(this);
        Glide.Angle(this, Object, pickedUpRotation, TurnTime);
        Glide.Scale(this, Object, new(HeldScale), GrowTime);
        Object.First<SortGroup>()!.SortingLayer = SortingLayer.S_DRAGGABLE;
    }

    void Follow(object sender, Vector2 position) => WorldPosition = position;

    void Release(object sender, Vector2 position)
    {
        Glide.Angle(this, Object, oRotation, TurnTime);
        Glide.Scale(this, Object, Vector2.One, GrowTime);
        Glide.LocalPlace(this, Object, origin, TurnTime);
        Object.First<SortGroup>()!.SortingLayer = SortingLayer.S_INTERACTIVE;
    }
}
