/*
 * Turns presses and holds on the pad into movement of the toy or of the view. Bind connects the
 * handlers: the Click ones run at the press, end a landing and usually call Fly, while the others
 * run during the hold and do nothing unless flying is set. The three control settings choose
 * between moving, turning and landing. Near the border of the view, sideways flight slides the
 * camera.
 */
namespace Wrenfold.Extensions;

/// <summary>What the buttons of the pad do, each frame while a finger is on them.</summary>
public sealed partial class WFEHelicopter
{
    const float ClimbStep = 0.05f;

    /// <summary>By how much the view follows, on the screen.</summary>
    const float SlideStep = 4.1f, RelativeSlideStep = 5;

    static Rectangle View => WFCameraBounds.Instance!.Rect;

    public float GetCameraLeft() => View.xMin + cameraLimitIncrement;
    public float GetCameraRight() => View.xMax - cameraLimitIncrement;
    public float GetCameraTop() => View.yMax - cameraLimitIncrement;

    /// <summary>Half its width and height.</summary>
    Vector2 Extents => myToy!.Physics.DraggableCollider!.Bounds.Size.Flat() / 2;

    void HandleButtonUpClick(object sender, Vector2 position)
    {
        StopLanding(false);
        Fly();
    }

    void HandleButtonDownClick(object sender, Vector2 position)
    {
        StopLanding(false);
        if (downwardsControl == DownwardsControl.Direction)
        {
            Fly();
            return;
        }
        // Has to come before TurnOff, which clears flying. A toy that never took off thus does not
        // count as landing.
        landing = flying;
        TurnOff();
    }

    void HandleButtonLeftClick(object sender, Vector2 position) => FlyTo(Side.Left);

    void HandleButtonRightClick(object sender, Vector2 position) => FlyTo(Side.Right);

    void FlyTo(Side side)
    {
        StopLanding(false);
        if (horizontalControl == HorizontalControl.Direction)
        {
            mySide = side;
            // Positive scale shows the picture as drawn, facing left. Taking the absolute value
            // first keeps a second press on the same side from flipping it back.
            if (myToy!.Sprites is { } pictures) pictures.Scale = new(MathF.Abs(pictures.Scale.X) * (side == Side.Left ? 1 : -1), pictures.Scale.Y);
        }
        Fly();
    }

    void HandleButtonUp(object sender, Vector2 position)
    {
        if (!flying) return;
        if (trailObject.Live() is { } trail) trail.Active = true;
        if (trailPS.Live() is { IsEmitting: false } smoke) smoke.Play();
        if (upwardsControl == UpwardsControl.Relative) Climb();
        else if (myToy!.WorldPositionY + Extents.Y + roomLimitIncrement < View.yMax) myToy.WorldPositionY += ClimbStep;
    }

    /// <summary>Along its own rotor, and never out of the view. From the floor it rises as from anywhere else.</summary>
    void Climb()
    {
        var thing = myToy!;
        var half = Extents.Y;
        // The lower limit gives way to a toy that is already beneath it. With half 0.5 and an
        // increment of 1 the limit is 2.5, but a toy starting at 0.8 gets 0.8 and is not thrown
        // upwards.
        var lowest = MathF.Min(thing.WorldPositionY, half + 2 * cameraLimitIncrement);
        thing.WorldPosition += movingSpeed * Maths.Turn(Vector2.UnitY, thing.WorldRotation);
        if (thing.WorldPositionX - half < LeftEnd)
        {
            // The view is asked to follow, and the toy is held at the limit meanwhile.
            WFCameraManager.Instance!.Slide(new(-RelativeSlideStep, 0), 1);
            thing.WorldPositionX = MathF.Max(thing.WorldPositionX, LeftEnd + half);
        }
        else if (thing.WorldPositionX + half > RightEnd)
        {
            WFCameraManager.Instance!.Slide(new(RelativeSlideStep, 0), 1);
            thing.WorldPositionX = MathF.Min(thing.WorldPositionX, RightEnd - half);
        }
        thing.WorldPositionY = Math.Clamp(thing.WorldPositionY, lowest, GetCameraTop() - cameraLimitIncrement - half);
    }

    /// <summary>
    /// The increment counts twice here: with a view from -5 and an increment of 1, GetCameraLeft
    /// gives -4 and this -3.
    /// </summary>
    float LeftEnd => GetCameraLeft() + cameraLimitIncrement;
    float RightEnd => GetCameraRight() - cameraLimitIncrement;

    void HandleButtonDown(object sender, Vector2 position)
    {
        // In Land mode holding does nothing, as the press has already turned the toy off.
        if (flying && downwardsControl == DownwardsControl.Direction && View.yMin < myToy!.WorldPositionY - Extents.Y - roomLimitIncrement) myToy.WorldPositionY -= ClimbStep;
    }

    void HandleButtonLeft(object sender, Vector2 position) => Steer(-1);

    void HandleButtonRight(object sender, Vector2 position) => Steer(1);

    void Steer(int side)
    {
        if (!flying) return;
        var thing = myToy!;
        if (horizontalControl == HorizontalControl.Rotation)
        {
            // Left is -1 and so raises the angle: at 100 degrees a second, a frame of 0.02 seconds
            // adds 2 degrees.
            thing.LocalRotation -= side * rotationSpeed * Clock.FrameTime;
            return;
        }
        // The edge that leads the way. At the inner border of the view only the camera slides and
        // the toy waits; elsewhere it moves, as long as the room reaches beyond this edge by more
        // than roomLimitIncrement.
        var nose = thing.WorldPositionX + side * Extents.X;
        var room = WFCameraManager.Instance!.currentRoom!;
        if (side < 0 ? nose <= GetCameraLeft() : nose >= GetCameraRight()) WFCameraManager.Instance.Slide(new(side * SlideStep, 0), 1);
        else if (side < 0 ? room.leftLimit < nose - roomLimitIncrement : room.rightLimit > nose + roomLimitIncrement) thing.WorldPositionX += side * movingSpeed;
    }
}
