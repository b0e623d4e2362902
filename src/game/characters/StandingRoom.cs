namespace Wrenfold.Extensions;

/// <summary>Whoever arrives by themselves stands beside the others, and hides nobody.</summary>
public static class StandingRoom
{
    const float Width = 1.45f, Shoulders = 1, Drop = 3;

    /// <summary>The first free place, going to the right.</summary>
    public static Vector2 From(Vector2 place, Creature comer)
    {
        while (WFECharacterController.characters.Exists(one => one != comer && one.Object.IsShown && !one.Transform.IsWithin(comer.Transform) && IsIn(place, one.WorldPosition)))
            place.X += Width;
        return place;
    }

    /// <summary>Also when the comer still has to drop to the floor.</summary>
    static bool IsIn(Vector2 place, Vector2 one) => MathF.Abs(one.X - place.X) < Shoulders && place.Y - one.Y is > -1 and < Drop;
}
