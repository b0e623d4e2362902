namespace Wrenfold.Custom;

/// <summary>The face of a car: it laughs in the foam, marvels on the hook of the tow truck, and is sad as long as it lacks something.</summary>
public sealed class CarMood : WFBehaviour
{
    const float Interval = 0.3f;

    public SpriteDisplay? face;
    public Sprite? glad, laughing, surprised, sad;

    /// <summary>Foam and water tickle.</summary>
    public CarFoam? foam;
    public WFEInstantiateParticleSystem? shower;
    public WFCGarageScrech? scratch;

    WFCGarageCarTire? car;

    protected override void Started()
    {
        if (Fill(out car)) Run(Show());
    }

    Steps Show()
    {
        while (face.Live() is { } shown)
        {
            shown.Sprite = LocalRotation != 0 ? surprised : IsTickled ? laughing : LacksSomething ? sad : glad;
            yield return Interval;
        }
    }

    bool IsTickled => foam.Live() is { isFoamy: true } || shower.Live() is { particleSys.IsEmitting: true };

    bool LacksSomething =>
        !car!.CanDrive || scratch.Live() is { IsSeen: true } || car.carMud.Live() is { mudy: > 0 }
        || car.oil.Live() is { oil: false } || car.gas.Live() is { gasLvl: <= 0 } || car.charge.Live() is { charged: false };
}
