/*
 * Dragging poses a chain of two rods with a scanner at its end. The distances between the three
 * parts are measured once at the start and kept as rod lengths. Each hold that moves turns both
 * rods part of the way, then sets the parts end to end again.
 */
namespace Wrenfold.Custom.Street;

/// <summary>A scanner on an arm of two rods. The first turns after the finger, the second to where the finger goes.</summary>
public sealed class WFCStreetDentistScanner : WFInteractive
{
    public Transform? mainRod, shortRod, scanner;
    public float mainRodSpeed = 0.2f, shortRodSpeed = 0.2f;

    float length1, length2;
    Vector2 lastPos;

    protected override void Started() => (length1, length2) = (Distance(mainRod!, shortRod!), Distance(shortRod!, scanner!));

    protected override void OnPointerDown(object sender, Vector2 position) => lastPos = position;

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        // A finger that has not moved gives a zero step, which has no direction to normalize.
        if (position == lastPos) return;
        var way = Vector2.Normalize(position - lastPos);
        lastPos = position;
        var reach = position - mainRod!.Position.Flat();
        if (reach != Vector2.Zero) mainRod.Right = Vector2.Lerp(mainRod.Right, Vector2.Normalize(reach) + way * length2, mainRodSpeed);
        shortRod!.Right = Vector2.Lerp(shortRod.Right, way, shortRodSpeed);
        // The short rod goes first, since the scanner is placed from where that rod now is.
        Join(shortRod, mainRod, length1);
        Join(scanner!, shortRod, length2);
    }

    static float Distance(Transform one, Transform other) => Vector2.Distance(one.Position.Flat(), other.Position.Flat());

    static void Join(Transform part, Transform rod, float length) => part.Position = (rod.Position.Flat() + rod.Right * length).At(part.Position.Z);
}
