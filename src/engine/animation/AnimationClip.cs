namespace Wrenfold.Engine;

/// <summary>A short course of changes to an object and what is below it, with calls at certain moments.</summary>
public class AnimationClip : DataAsset
{
    /// <summary>In seconds; 0 means up to the last key.</summary>
    public float Length;

    public bool Loops;

    /// <summary>What it does to a size is a share of the size that the object had at first, so that small and mirrored things stay so.</summary>
    public bool KeepsSize;

    /// <summary>What it does to a position is added to where the object was at first.</summary>
    public bool KeepsPlace;

    public ClipTrack[] Tracks = [];
    public ClipEvent[] Events = [];

    public float Seconds
    {
        get
        {
            if (Length > 0) return Length;
            var last = 0f;
            foreach (var track in Tracks) last = Math.Max(last, track.Length);
            return last;
        }
    }
}

/// <summary>What one value does during a clip: a number along a curve, or sprites in turn.</summary>
[Record]
public class ClipTrack
{
    /// <summary>The way down to the object, such as "arm/hand"; nothing for the animated object itself.</summary>
    public string Path = "";

    /// <summary>The class of the component.</summary>
    public string Part = nameof(Transform);

    /// <summary>Its member, with one coordinate or colour channel behind a full stop: "LocalAngles.Z". "Active" shows and hides the object.</summary>
    public string Member = "";

    public Curve? Curve;

    /// <summary>Rounds the corners of the curve, so that things gather way and slow down.</summary>
    public bool Smooth = true;

    public Sprite[] Sprites = [];

    /// <summary>How long each sprite shows.</summary>
    public float SpriteSeconds = 0.1f;

    internal float Length => Curve?.Length ?? Sprites.Length * SpriteSeconds;
}

/// <summary>Calls an operation by its name on every component of the animated object that has it, with one value or none.</summary>
[Record]
public class ClipEvent : GivenValue
{
    public float Time;
    [MethodName] public string Method = "";
}
