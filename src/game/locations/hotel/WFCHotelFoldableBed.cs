namespace Wrenfold.Custom;

/// <summary>
/// A bed for two that folds away into a seat. A tap unfolds it or folds it back, as long as nobody uses it. Toys slide off.
/// </summary>
public sealed class WFCHotelFoldableBed : WFBehaviour
{
    const float Settling = 0.5f;

    public RComponent anim = new();

    /// <summary>States of the animator.</summary>
    public string openBed = "", closeBed = "";

    /// <summary>The sleeping places with their covers: they exist only while it is unfolded.</summary>
    public SceneObject? sleepGo;
    public WFSocket? sitSocketUnfolded, sitSocketFolded, sleepSocket1, sleepSocket2;
    public SoundClip? open, close;
    public bool isOut;

    OwnedSound? openContr, closeContr;
    WFPlacementCollider? top;

    protected override void Started()
    {
        (openContr, closeContr) = (new(this, open), new(this, close));
        top = Object.FirstOwn<WFPlacementCollider>(inactiveToo: true);
        Touches.Hear(this, Object.First<WFClickableObject>(), down: Clickable_OnPointerDown);
        Show(atOnce: true);
        CallLater(nameof(DoAfterLoad), Settling);
    }

    /// <summary>Whoever sleeps in it does not lie in a cupboard.</summary>
    void DoAfterLoad()
    {
        if (isOut || IsFree(sleepSocket1) && IsFree(sleepSocket2)) return;
        isOut = true;
        Show(atOnce: true);
    }

    void Clickable_OnPointerDown(object sender, Vector2 position)
    {
        // Somebody may be on the way into it, at another finger.
        if (WFCameraManager.Instance is { } cameras && cameras.GetNumberOfInputs() > 1) return;
        if (isOut ? !IsFree(sleepSocket1) || !IsFree(sleepSocket2) || !IsFree(sitSocketUnfolded) : !IsFree(sitSocketFolded)) return;
        isOut = !isOut;
        (isOut ? openContr : closeContr)?.Play();
        Show();
    }

    static bool IsFree(WFSocket? place) => place.Live() is not { Count: > 0 };

    void Show(bool atOnce = false)
    {
        anim.GetTarget<AnimatorComponent>()?.Play(isOut ? openBed : closeBed, atOnce ? 1 : 0);
        sleepGo.Live()?.Active = isOut;
        sitSocketUnfolded.Live()?.Active = isOut;
        sitSocketFolded.Live()?.Active = !isOut;
        top.Live()?.SetUsable(isOut);
    }
}
