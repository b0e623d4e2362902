namespace Wrenfold.Custom;

/// <summary>What each car has to know of the street and the bays. The scene names it once, for all of them.</summary>
public sealed class GarageStreet : SceneSingleton<GarageStreet>
{
    /// <summary>The post of the tow truck: a lamp for whoever has a flat wheel, a button for all others.</summary>
    public RObject towLamp = new(), towButton = new();

    /// <summary>What lies on the road near that post, and what lies further to the left.</summary>
    public RObject hole = new(), nails = new(), puddle = new(), farHole = new(), farNails = new(), farPuddle = new();
    public RObject garageButton = new(), washButton = new();

    /// <summary>Outside the bays: that one is free, the way to the car in it, and that car's picture.</summary>
    public RObject garageFree = new(), garageTaken = new(), garagePreview = new(), washFree = new(), washTaken = new(), washPreview = new();
    public RObject liftSpot = new();
    public RComponent washer = new(), rightPodium = new(), leftPodium = new();

    /// <summary>A load replaces the rooms. Numbers are noted with each save, but nothing saves this one.</summary>
    protected override void Created()
    {
        base.Created();
        foreach (var one in (ReadOnlySpan<ISerializationCallbacks>)
                 [towLamp, towButton, hole, nails, puddle, farHole, farNails, farPuddle, garageButton, washButton, garageFree, garageTaken, garagePreview, washFree, washTaken, washPreview, liftSpot, washer, rightPodium, leftPodium])
            one.BeforeSerialize();
    }

    /// <summary>Where a car that comes by itself hides no other one, as long as the street has room. It stops over nothing that lies on the road.</summary>
    internal static float FreeStop(SceneObject comer, float wanted)
    {
        const float carLength = 6;
        var others = Scenes.All<WFCGarageCarTire>();
        foreach (var place in (ReadOnlySpan<float>)[wanted, 94.36f, 88, 76, 64, 114.8f])
            if (!others.Exists(other => other.Object != comer && MathF.Abs(other.WorldPositionX - place) < carLength)) return place;
        return wanted;
    }

    /// <summary>They share its references: after a night it may take a moment until those are found.</summary>
    internal void Guide(SceneObject car)
    {
        if (car.First<WFCGarageCarTire>() is { } tire)
        {
            (tire.callTruck, tire.potHole, tire.nails, tire.mudSplash) = (towLamp, hole, nails, puddle);
            (tire.podHole, tire.nail, tire.mud) = (hole, nails, puddle);
            (tire.normalNavGarage, tire.noCarNavGarage, tire.previewGarage) = (garageFree, garageTaken, garagePreview);
            (tire.normalNavCarWas, tire.noCarNavCarWas, tire.previewCarWash) = (washFree, washTaken, washPreview);
        }
        if (car.First<WFCGarageObsticleDetection>() is { } feeler) (feeler.potHole, feeler.nails, feeler.mud) = (farHole, farNails, farPuddle);
        if (car.First<WFCGarageCarDetectGate>() is { } gate) (gate.garageButton, gate.carWashButton, gate.truckButton) = (garageButton, washButton, towButton);
        if (car.First<WFCGarageParking>() is { } parking) (parking.garage, parking.carWash, parking.picker1, parking.picker2) = (liftSpot, washer, rightPodium, leftPodium);
    }
}
