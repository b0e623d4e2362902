using Wrenfold.Custom;

namespace Wrenfold.Desktop;

/// <summary>A finger draws wherever a place lets it, and the slowest frame meanwhile is told.</summary>
sealed class Scribbling(string app) : IRound
{
    /// <summary>Frames until a room has settled, and how many are measured.</summary>
    const int Calm = 150, Strokes = 120;

    int frames;
    double slowest;
    Vector2 paper;

    public bool IsOver { get; private set; }

    public void GoOn(TimeSpan frame)
    {
        switch (frames++)
        {
            case 0:
                Look();
                break;
            case Calm:
                Feed(PointerPhase.Began);
                break;
            case > Calm and < Calm + Strokes:
                slowest = Math.Max(slowest, frame.TotalMilliseconds);
                Feed(PointerPhase.Moved);
                break;
            case Calm + Strokes:
                Feed(PointerPhase.Ended);
                Console.WriteLine(FormattableString.Invariant($"{app}-drawing: {slowest:0} ms"));
                IsOver = true;
                break;
        }
    }

    void Look()
    {
        var (room, place) = app switch
        {
            "park" => ("RainbowLawn", Scenes.All<WFCFrimble1RainbowColor>(inactiveToo: true)[0].WorldPosition + new Vector2(5, 0)),
            "preschool" => ("Classroom", Scenes.All<WFEBlackboard>(inactiveToo: true)[0].WorldPosition),
            _ => throw new ArgumentException($"Nobody draws in {app}."),
        };
        paper = place;
        WFCameraManager.Instance!.GoToRoom(room, WFGeneralGameManager.Instance!.ReturnReferencedRoom(room)!.ShareOf(place.X), 0);
    }

    void Feed(PointerPhase phase)
    {
        var (sine, cosine) = MathF.SinCos(frames * 0.3f);
        var place = paper + new Vector2(cosine, sine) * (0.6f + 0.3f * MathF.Sin(frames * 0.9f));
        Input.Feed(new(0, phase, Cameras.Main!.WorldToScreen(place.At(0))));
    }
}
