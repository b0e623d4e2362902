namespace Wrenfold.Custom;

/// <summary>A place that takes parts of a robot alone. They click into it, and some hum as long as they are there.</summary>
public sealed class WFCSchoolRobotParts : WFBehaviour
{
    [Record]
    public sealed class PartAndSound
    {
        public RComponent part = new();
        public SoundClip? reactionSound;
    }

    public List<PartAndSound> parts = [];

    /// <summary>One of these words is in the name of each part that fits.</summary>
    public List<string> accepts = [];
    public SoundClip? mount;

    /// <summary>That of each part.</summary>
    readonly List<OwnedSound> reactions = [];
    OwnedSound? mounting;

    protected override void Started()
    {
        var socket = Object.First<WFSocket>()!;
        SocketFilter.Refuse(this, socket, thing => Checker(thing.Name));
        if (mount.Live() == null) return;
        mounting = new(this, mount);
        foreach (var known in parts) reactions.Add(new(this, known.reactionSound, loop: true));
        WhileHeld.In(this, socket, React, _ => reactions.ForEach(static one => one.Stop()));
    }

    /// <summary>Whether nothing of that name fits.</summary>
    public bool Checker(string wfoName) => !new NameWords([.. accepts], ignoreCase: true).FindIn(wfoName);

    void React(WFDraggableObject thing)
    {
        mounting!.Play();
        var known = parts.FindLastIndex(known => known.part.ID == (int)thing && known.reactionSound.Live() != null);
        if (known >= 0) reactions[known].Play();
    }
}
