/*
 * Lets a finger steer a floating board that carries a character. AddWaterEffect calls
 * PrepareToSurf when a board begins to float, which hooks hold and release; HandleHold then moves
 * the board along the water line, and HandleUp unhooks it and, with a rider aboard, sets it afloat
 * again. The board's data holder carries the state between these calls: ints is its floating
 * height, floats its last x. The two wave animations and the sound belong to the water and are
 * shared by its boards.
 */
namespace Wrenfold.Custom;

public sealed partial class WFCWater
{
    const float Tilt = 5, Loudness = 0.5f;

    /// <summary>A board keeps the height at which it floats as a whole number.</summary>
    const float Fine = 10000;

    /// <summary>Nobody knows yet where the board was a frame ago.</summary>
    const float Nowhere = -10000;

    SceneObject? surfboardStaticAnimation, surfboardDynamicAnimation;
    OwnedSound? surfboardAC;

    static bool IsBoard(WFDraggableObject thing) => BoardOf(thing) != null;

    static WFEDataHolder? BoardOf(WFDraggableObject thing) =>
        thing.Object.First<WFEDataHolder>() is { } data && data.strings.Contains("surfboard", StringComparison.OrdinalIgnoreCase) ? data : null;

    static bool HasRider(WFDraggableObject board) => board.Object.FirstBelow<WFSocket>()?.FirstChild != null;

    /// <summary>
    /// Call it before the thing is moved, since it adds the rise still to come. At a height of 1.25
    /// with a rise of 0.5 it stores 17500, which HandleHold divides back to 1.75; digits past the
    /// fourth decimal are cut off. Things that are no board are passed over.
    /// </summary>
    static void RememberHeight(WFDraggableObject thing, float rise)
    {
        if (BoardOf(thing) is not { } data) return;
        data.ints = (int)((thing.WorldPositionY + rise) * Fine);
        data.floats = Nowhere;
    }

    void PrepareToSurf(WFDraggableObject board)
    {
        WFCDebugLogDisplayer.OwnPrinter("surfboard " + board.Name, this);
        // With fewer than two entries the pair of the board prepared before stays in use.
        if (BoardOf(board) is { gameObjectsArray: [var still, var moving, ..] }) (surfboardStaticAnimation, surfboardDynamicAnimation) = (still, moving);
        // Unhooking first keeps each handler on the board just once, however often it is prepared.
        StopSurfing(board);
        board.OnPointerHold += HandleHold;
        board.OnPointerUp += HandleUp;
    }

    void StopSurfing(WFDraggableObject board)
    {
        board.OnPointerHold -= HandleHold;
        board.OnPointerUp -= HandleUp;
    }

    /// <summary>With somebody on it the board stays in the water, and follows the finger along its line.</summary>
    void HandleHold(object sender, Vector2 pos)
    {
        var board = (WFDraggableObject)sender;
        if (board.Object.FirstBelow<WFECharacterController>() == null)
        {
            if (board.Object.Parent == Object) WFUtilities.FreeTransform(board.Object);
            SetSurfboardWaves(false, false, false);
            return;
        }
        // Among what floats, so that the water lies before it.
        if (board.Object.Parent != Object) WFUtilities.SetParent(board.Object, Object);
        board.SortingOrder = Order;
        if (Surface.SortingGroup is { } group) board.SortingLayerID = (int)group.SortingLayer;

        var points = Line.Points;
        // With the water at x 10, line ends at -4 and 4 and both limits 1, the board stays between
        // 7 and 13, so a finger at 15 leaves it at 13.
        board.WorldPositionX = MathF.Max(WorldPositionX + points[0].X + leftLimit, MathF.Min(pos.X, WorldPositionX + points[1].X - rightLimit));
        if (board.Object.First<WFEDataHolder>() is not { } data) return;
        board.WorldPositionY = data.ints / Fine;
        // The first hold after RememberHeight has nothing to compare with: no tilt and neither
        // wave. Later, from 7 to 7.5 gives 0.5, a tilt of 5 and the moving wave; an unchanged x
        // gives the still one.
        var way = data.floats == Nowhere ? 0 : board.WorldPositionX - data.floats;
        if (board.Sprites is { } sprites) sprites.LocalRotation = way == 0 ? 0 : way < 0 ? -Tilt : Tilt;
        SetSurfboardWaves(way == 0 && data.floats != Nowhere, way != 0, way < 0);
        data.floats = board.WorldPositionX;
    }

    void HandleUp(object sender, Vector2 pos)
    {
        var board = (WFDraggableObject)sender;
        SetSurfboardWaves(false, false, false);
        StopSurfing(board);
        if (!HasRider(board)) return;

        WFCDebugLogDisplayer.OwnPrinter("set wave" + Name, this);
        board.StopAll();
        board.ResetTransScaleAndRotationToDefault();
        board.RestOn(Surface);
        // RiseOf measures the board as it now stands, so tweens, pose and support have to be
        // settled before this.
        PutAfloat(board);
        // This hooks hold and release again by way of PrepareToSurf, after StopSurfing took them
        // off above.
        AddWaterEffect(board);
        board.SortingOrder = Order;
    }

    void SetSurfboardWaves(bool staticWave, bool dynamicWave, bool reverse)
    {
        // The sound is made at the first movement; a board that only rests never creates it.
        if (dynamicWave || surfboardAC is { Playing: true })
        {
            surfboardAC ??= new(this, surfboardMovingSound, loop: true, volume: Loudness);
            surfboardAC.Set(dynamicWave);
        }
        if (surfboardStaticAnimation.Live() is { } still) still.Active = staticWave;
        if (surfboardDynamicAnimation.Live() is not { } moving) return;
        moving.Active = dynamicWave;
        moving.Transform.LocalScale = new(reverse ? -1 : 1, 1, 0);
        moving.Transform.Angles = default;
    }
}
