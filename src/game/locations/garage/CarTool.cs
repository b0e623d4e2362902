namespace Wrenfold.Custom;

/// <summary>What works on the body of a car, wherever that stands.</summary>
public static class CarTool
{
    static readonly LayerBits bodies = Layers.Mask("CarBodies"), spots = Layers.Mask("ServiceSpots");

    /// <summary>On a part of the car itself: its paint, its mud, or just the car.</summary>
    /// <param name="tip">Where the tool works, if not under the finger.</param>
    public static HeldTool<T> OnBody<T>(WFBehaviour owner, SceneObject? tip = null) where T : class =>
        new(owner, PlaceOf(tip), static body => body.FirstAbove<T>(), bodies);

    /// <summary>What needs care there: oil, petrol, the battery or a scratch.</summary>
    public static T? FindSpot<T>(WFBehaviour owner, Vector2 place) where T : class => UnderTool.Find(owner.Object, place, static spot => spot.First<T>(), spots);

    static Func<Vector2>? PlaceOf(SceneObject? tip) => tip.Live() == null ? null : () => tip!.Transform.Position.Flat();
}
