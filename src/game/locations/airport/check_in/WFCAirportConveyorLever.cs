namespace Wrenfold.Custom.Airport;

/// <summary>Runs a belt to the left or to the right, or stops it. A press goes to the stop under the finger, a swipe one stop on.</summary>
public sealed class WFCAirportConveyorLever : WFInteractive
{
    const int Left = 0, Middle = 1, Right = 2;
    const float Swipe = 0.3f;

    public WFCAirportLuggageCheck? luggageCheck;

    /// <summary>Where the three stops are in the world, from left to right.</summary>
    public Vector3[] buttonPositions = [];

    /// <summary>What runs in the evening runs on in the morning. While nobody is in the room it waits.</summary>
    [Stored] int stop = Middle;

    OneShown? lever;
    int before;
    Vector2 mouseDown;

    protected override void Started()
    {
        lever = new([Transform.Children[Left].Object, Transform.Children[Middle].Object, Transform.Children[Right].Object]);
        lever.Index = stop;
        _ = new InRoom(this, static room => room == "Security", shows =>
        {
            if (shows) Set(stop);
            else luggageCheck.Live()?.StopSound();
        });
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        (mouseDown, before) = (position, lever!.Index);
        var nearest = Middle;
        for (var stop = Left; stop <= Right; stop++)
            if (Distance(stop) < Distance(nearest)) nearest = stop;
        // A tap on the handle where it stands still moves it.
        Set(nearest == before ? (before + 1) % 3 : nearest);

        float Distance(int stop) => Vector2.Distance(buttonPositions[stop].Flat(), position);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        var way = position.X - mouseDown.X;
        if (MathF.Abs(way) > Swipe) Set(Math.Clamp(before + MathF.Sign(way), Left, Right));
    }

    void Set(int stop)
    {
        lever!.Index = this.stop = stop;
        if (luggageCheck.Live() is not { } belt) return;
        if (stop == Middle)
        {
            belt.StopSound();
            return;
        }
        (belt.holdingLeft, belt.holdingRight) = (stop == Left, stop == Right);
        if (stop == Left) belt.HoldingLeft();
        else belt.HoldingRight();
    }
}
