namespace Wrenfold.Engine;

/// <summary>A finger on an element: where in the window it is and how it has moved in this frame, in pixels.</summary>
public readonly record struct Touch(int PointerId, Vector2 Place, Vector2 Movement);

/// <summary>Hears of a finger that comes down on an element and goes up again there. The nearest above the element hears it.</summary>
public interface ITakeClicks
{
    void Clicked(Touch touch);
}

/// <summary>
/// Hears of a finger that comes down on an element, or in the world on a collider beside it, and of the same one until
/// it is gone, wherever it goes.
/// </summary>
public interface ITakePresses
{
    void Pressed(Touch touch);

    void Released(Touch touch) { }

    /// <summary>The finger has slid off the element while it was down.</summary>
    void Left(Touch touch) { }
}

/// <summary>Hears of a finger that came down on an element, also on a button that stands in it, and now moves on.</summary>
public interface ITakePulls
{
    /// <summary>The finger has come down, and may never move.</summary>
    void Held(Touch touch) { }

    void Pulled(Touch touch);

    void LetGo(Touch touch) { }
}
