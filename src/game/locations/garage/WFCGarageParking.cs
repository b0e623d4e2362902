/*
 * Compares the car's position with fixed areas, on each hold and once when the awaited references
 * are there, and links the car to the station it stands at. The stations hold the links; the car
 * itself remembers only which of the two paint stations it has bound.
 */
namespace Wrenfold.Custom;

/// <summary>Joins a car with what stands around it: a paint station, the lift or the car wash.</summary>
public sealed class WFCGarageParking : WFBehaviour
{
    static readonly Vector2 beforeTheGate = new(101.5f, 0.73f);

    public RComponent carWash = new();
    public RObject garage = new();
    [Unsaved] public Transform? exterior;
    public RComponent pullUp = new(), picker1 = new(), picker2 = new();

    bool right, left;

    protected override void Started()
    {
        if (!Fill<WFClickableObject>(out var clickable)) return;
        Touches.Hear(this, clickable, hold: Hold);
        RefWait.When(this, Park, carWash, garage, picker1, picker2);
    }

    void Hold(object sender, Vector2 finger) => Park();

    void Park()
    {
        var isOnPodium = WorldPositionY is > 1.05f and < 1.37f;
        Paint(picker1, isOnPodium && WorldPositionX is > 188.84f and < 189, ref right);
        Paint(picker2, isOnPodium && WorldPositionX is > 178.15f and < 178.34f, ref left);
        if (WorldPositionX is > 319.9f and < 321.6f) StandOnLift();
        Wash(WorldPositionX is > 454.6f and < 456.8f);
    }

    /// <summary>
    /// Acts only when the car enters or leaves. A station that has another car is not taken, and as
    /// isBound then stays false, the next hold tries again. For the same reason a car that never
    /// bound the station cannot clear it: at X 188.9 and Y 1.2 picker1 gets this car, and at X
    /// 189.5 it is set back to null.
    /// </summary>
    void Paint(RComponent station, bool isThere, ref bool isBound)
    {
        if (isThere == isBound || station.GetTarget<WFCGarageColorPicker>() is not { } picker || isThere && picker.carColor.Live() != null) return;
        picker.carColor = isThere ? Object.First<WFCGarageCarColor>() : null;
        isBound = isThere;
    }

    /// <summary>Two cars on one lift: the second one waits outside.</summary>
    void StandOnLift()
    {
        // A lift that already has a car keeps it.
        if (pullUp.GetTarget<WFCGaragePullUpMachine>() is { car: null } lift) lift.Take(Object.First<WFCGarageCarTire>());
        // The first child of the garage stays; a later one is moved out once there is more than
        // one.
        if (garage.Target is not { Transform.Children.Count: > 1 } || Transform.SiblingIndex == 0) return;
        RoomHop.To(Object, beforeTheGate, withCamera: false);
        if (exterior.Live() is { } street) WFUtilities.SetParent(Object, street.Object);
    }

    void Wash(bool isThere)
    {
        if (carWash.GetTarget<WFCGarageCarWasher>() is not { } washer) return;
        // Away from the washer, the effects are cleared only if they belong to this car, so one
        // driving elsewhere does not take them from the car being washed.
        if (isThere) (washer.wet, washer.spark, washer.bubble) = WFCGarageControlPanel.EffectsOf(Object);
        else if (washer.wet.Live() is { } wet && wet.Transform.IsWithin(Transform)) (washer.wet, washer.spark, washer.bubble) = (null, null, null);
    }
}
