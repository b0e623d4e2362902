using System.Runtime.CompilerServices;

namespace Wrenfold.Tests;

static class Fingers
{
    /// <summary>Where they take a thing, or press what stays in its place.</summary>
    public static Vector2 MiddleOf(Component touched) =>
        (touched.Object.First<WFPhysics>()?.DraggableCollider ?? touched.Object.First<Collider>()!).Bounds.Centre.Flat();

    [ModuleInitializer]
    internal static void KnowWhatTheyTake() => Finger.TakenAt = static place => WFCameraManager.Instance?.GetObjectAtPosition(place) as Component;
}
