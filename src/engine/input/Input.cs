namespace Wrenfold.Engine;

public enum Key { Back, Enter, Space, Left, Right, Up, Down }

/// <summary>Fingers, mouse and keys of this frame.</summary>
public static class Input
{
    sealed class Track
    {
        internal readonly Queue<PointerEvent> Waiting = [];
        internal Pointer Now;
        internal double LastChange;

        /// <summary>The last that was said of it is that it is gone.</summary>
        internal bool IsUp;
    }

    /// <summary>After so many seconds it is no longer the second of two quick taps.</summary>
    const float SecondTap = 0.4f;

    static readonly List<Track> tracks = [];
    static readonly Stack<Track> spareTracks = [];
    static readonly List<Pointer> pointers = [];
    static readonly HashSet<Key> pressed = [], freshlyPressed = [], current = [];

    /// <summary>Each finger once, in the order in which they came down.</summary>
    public static ReadOnlySpan<Pointer> Pointers => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(pointers);

    /// <summary>How often a finger has come down since the program began.</summary>
    public static int Presses { get; private set; }

    static double deafUntil;

    /// <summary>Off, only the first finger counts.</summary>
    public static bool SeveralFingers { get; set; } = true;

    /// <summary>How the device is held, as the share of gravity along each axis.</summary>
    public static Vector3 Tilt { get; set; }

    /// <summary>
    /// Small children tap twice, and would press whatever lies there in the view that a tap brings. For a moment no finger comes
    /// down; those that are down already go on.
    /// </summary>
    /// <param name="delay">Seconds until that view is there.</param>
    public static void IgnoreSecondTap(float delay = 0) => deafUntil = Clock.Exact + delay + SecondTap;

    /// <summary>Hands over what happened to a finger. It counts from the next frame on.</summary>
    public static void Feed(PointerEvent happened)
    {
        if (happened.Phase == PointerPhase.Began && Clock.Exact < deafUntil) return;
        if (happened.Phase == PointerPhase.Began) Presses++;
        var track = Find(happened.Id);
        if (track == null)
        {
            if (happened.Phase != PointerPhase.Began) return;
            track = spareTracks.TryPop(out var spare) ? spare : new();
            track.Now = new(happened.Id, PointerPhase.Ended, happened.Place, default, 0);
            tracks.Add(track);
        }
        else if (happened.Phase == PointerPhase.Began)
        {
            // Let go where no window heard of it, it would leave what it holds pressed for ever.
            if (!track.IsUp) track.Waiting.Enqueue(new(happened.Id, PointerPhase.Cancelled, track.Now.Place));
        }
        else if (track.IsUp) return;
        track.IsUp = happened.Phase is PointerPhase.Ended or PointerPhase.Cancelled;
        track.Waiting.Enqueue(happened);
    }

    /// <summary>Takes all fingers and keys away: nobody tells of their end while the app is in the background.</summary>
    internal static void LetGo()
    {
        foreach (var track in tracks) Feed(new(track.Now.Id, PointerPhase.Cancelled, track.Now.Place));
        pressed.Clear();
    }

    public static void Feed(Key key, bool down)
    {
        if (!down) pressed.Remove(key);
        else if (pressed.Add(key)) freshlyPressed.Add(key);
    }

    /// <summary>Whether the key went down in this frame.</summary>
    public static bool WentDown(Key key) => current.Contains(key);

    static Track? Find(int id)
    {
        foreach (var track in tracks)
            if (track.Now.Id == id) return track;
        return null;
    }

    internal static void Step()
    {
        current.Clear();
        current.UnionWith(freshlyPressed);
        freshlyPressed.Clear();

        pointers.Clear();
        for (var i = 0; i < tracks.Count; i++)
        {
            var track = tracks[i];
            if (track.Now.HasEnded && track.Waiting.Count == 0)
            {
                tracks.RemoveAt(i--);
                spareTracks.Push(track);
                continue;
            }
            Advance(track);
            if (SeveralFingers || pointers.Count == 0) pointers.Add(track.Now);
        }
    }

    /// <summary>
    /// Moves within a frame become one. A press takes a frame of its own, so that it counts where the finger came down and
    /// no tap is lost.
    /// </summary>
    static void Advance(Track track)
    {
        var before = track.Now;
        var phase = PointerPhase.Still;
        var place = before.Place;
        while (phase is PointerPhase.Still or PointerPhase.Moved && track.Waiting.TryDequeue(out var next))
        {
            place = next.Place;
            phase = next.Phase == PointerPhase.Still ? PointerPhase.Moved : next.Phase;
        }
        if (phase != PointerPhase.Still) track.LastChange = Clock.Exact;
        var movement = phase == PointerPhase.Began ? default : place - before.Place;
        track.Now = new(before.Id, phase, place, movement, (float)(Clock.Exact - track.LastChange));
    }

    internal static void Reset()
    {
        tracks.Clear();
        pointers.Clear();
        pressed.Clear();
        freshlyPressed.Clear();
        current.Clear();
        SeveralFingers = true;
        Tilt = default;
        deafUntil = 0;
    }
}
