namespace Wrenfold.Extensions;

/// <summary>
/// A door that is made of frames: the first one is the closed door, every other one an open one.
/// <code>yield return Wait.Inner(door.Turn(open: true));</code>
/// </summary>
public static class FrameDoor
{
    const float Look = 0.1f;

    public static bool IsOpen(this ObjectFrames? door) => door.Live() is { index: not 0 };

    /// <summary>Until it has stopped.</summary>
    public static Steps Rest(this ObjectFrames? door)
    {
        while (door.Live() is { isPlaying: true }) yield return Look;
    }

    /// <summary>Until it is open, or closed; at once if it is.</summary>
    public static Steps Turn(this ObjectFrames? door, bool open)
    {
        yield return Wait.Inner(door.Rest());
        if (door.IsOpen() == open || door.Live() == null) yield break;
        door!.PlayAnimation(true);
        yield return Wait.Inner(door.Rest());
    }

    /// <summary>Lets it close, also when it has only begun to open.</summary>
    public static void Shut(this ObjectFrames? door)
    {
        if (!door.IsOpen()) return;
        door!.inverse = true;
        door.PlayAnimation(true);
    }

    /// <summary>Open or closed at once, whatever it was doing.</summary>
    public static void Put(this ObjectFrames? door, bool open)
    {
        if (door.Live() is not { } known) return;
        known.StopAnimation(true);
        (known.index, known.inverse) = (open ? known.objects.Length - 1 : 0, open);
        known.LoadedStaticData();
    }
}
