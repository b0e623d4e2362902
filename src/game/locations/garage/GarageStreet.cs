namespace Wrenfold.Custom;

/// <summary>What each car has to know of the street and the bays. The scene names it once, for all of them.</summary>
public sealed class GarageStreet : SceneSingleton<GarageStreet>
{
    /// <summary>The post of the tow truck: a lamp for whoever has a flat wheel, a button for all others.</summary>
    public SceneObject? towLamp, towButton;

    /// <summary>What lies on the road near that post, and what lies further to the left.</summary>
    public SceneObject? hole, nails, puddle, farHole, farNails, farPuddle;
    public SceneObject? garageButton, washButton;

    /// <summary>Outside the bays: that one is free, the way to the car in it, and that car's picture.</summary>
    public SceneObject? garageFree, garageTaken, garagePreview, washFree, washTaken, washPreview;
    public SceneObject? liftSpot, street;
    public WFCGarageCarWasher? washer;
    public WFCGarageColorPicker? rightPodium, leftPodium;

    internal void Guide(SceneObject car)
    {
        if (car.First<WFCGarageCarTire>() is { } tire)
        {
            (tire.callTruck, tire.potHole, tire.nails, tire.mudSplash) = (To(towLamp), To(hole), To(nails), To(puddle));
            (tire.podHole, tire.nail, tire.mud) = (To(hole), To(nails), To(puddle));
            (tire.normalNavGarage, tire.noCarNavGarage, tire.previewGarage) = (To(garageFree), To(garageTaken), To(garagePreview));
            (tire.normalNavCarWas, tire.noCarNavCarWas, tire.previewCarWash) = (To(washFree), To(washTaken), To(washPreview));
        }
        if (car.First<WFCGarageObsticleDetection>() is { } feeler) (feeler.potHole, feeler.nails, feeler.mud) = (To(farHole), To(farNails), To(farPuddle));
        if (car.First<WFCGarageCarDetectGate>() is { } gate) (gate.garageButton, gate.carWashButton, gate.truckButton) = (To(garageButton), To(washButton), To(towButton));
        if (car.First<WFCGarageParking>() is not { } parking) return;
        (parking.garage, parking.exterior) = (To(liftSpot), street.Live()?.Transform);
        (parking.carWash, parking.picker1, parking.picker2) = (To(washer), To(rightPodium), To(leftPodium));
    }

    static RObject To(SceneObject? thing) => thing.Live() is { } known ? known : new RObject();

    static RComponent To(Component? part) => part.Live() is { } known ? known : new RComponent();
}
