namespace Wrenfold.Custom;

/// <summary>People on rides.</summary>
static class Riders
{
    /// <summary>On an object and below it. Whoever waits in the tray is not on the ride now.</summary>
    public static List<WFECharacterController> On(SceneObject ride)
    {
        var riders = ride.AllBelow<WFECharacterController>(inactiveToo: true);
        riders.RemoveAll(static rider => rider.IsInMenu());
        return riders;
    }

    public static void Sit(SceneObject ride)
    {
        foreach (var rider in On(ride)) rider.ChangeToSit();
    }
}
