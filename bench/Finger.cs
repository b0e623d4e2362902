namespace Wrenfold.Bench;

/// <summary>Fingers that touch the world of a measure.</summary>
static class Finger
{
    /// <param name="place">Of the world, as the main camera shows it.</param>
    internal static void Feed(PointerPhase phase, Vector2 place, int id = 0) => Input.Feed(new(id, phase, Cameras.Main!.WorldToScreen(place.At(0))));

    internal static void Press(SceneObject button)
    {
        var input = button.First<WFClickableObject>()!;
        input.PointerDown(input.WorldPosition);
        World.Step();
        input.PointerUp(input.WorldPosition);
    }
}
