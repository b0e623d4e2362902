namespace Wrenfold.Custom.Street;

/// <summary>Shows one picture after the other, and that of a patient only while somebody sits in the chair.</summary>
public sealed class WFCStreetXRayMachine : WFBehaviour
{
    public WFClickableObject? onBtn, offBtn;

    /// <summary>Belongs to the picture of the patient.</summary>
    public SceneObject? playBtn;
    public RComponent rSitSocket = new();
    public SpriteDisplay? screen;

    /// <summary>The last one is that of the patient.</summary>
    public Sprite[] sprites = [];

    WhileHeld? patient;
    [Stored] int index;

    int Patient => sprites.Length - 1;

    protected override void Started()
    {
        Taps.Hear(this, onBtn, TurnOn, TapMoment.Release);
        Taps.Hear(this, offBtn, TurnOff, TapMoment.Release);
        RefWait.When(this, () => patient = WhileHeld.In(this, rSitSocket.GetTarget<WFSocket>(), _ =>
        {
            // Whoever sits there since yesterday finds it as it was left.
            if (patient != null) Show(Patient);
        }, _ =>
        {
            index = 0;
            TurnOff();
        }, one => one.Object.First<WFECharacterController>() != null), rSitSocket);
    }

    void TurnOn() => Show(new Ring(patient?.Thing.Live() == null ? Patient : sprites.Length).Next(index));

    void TurnOff() => screen!.Object.Active = playBtn!.Active = false;

    void Show(int picture)
    {
        index = picture;
        screen!.Sprite = sprites[picture];
        screen.Object.Active = true;
        playBtn!.Active = picture == Patient;
    }
}
