using System.Runtime.CompilerServices;

namespace Wrenfold.Tests;

static class Fingers
{
    [ModuleInitializer]
    internal static void KnowWhatTheyTake() => Finger.TakenAt = static place => WFCameraManager.Instance?.GetObjectAtPosition(place) as Component;
}
