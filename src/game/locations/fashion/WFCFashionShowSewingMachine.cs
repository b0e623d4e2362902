namespace Wrenfold.Custom;

/// <summary>
/// Sews for a second when a spool is on its peg and something lies under its needle, and that has another decoration then.
/// What can be sewn has its decorations below the second child of its look, and a seam as the third.
/// </summary>
public sealed class WFCFashionShowSewingMachine : WFBehaviour
{
    const float WorkTime = 1, DecorationAt = 0.8f;

    public SoundClip? sound;
    public WFEInstantiateParticleSystem? ps;

    /// <summary>With the states "sewingMachine" and "Default".</summary>
    public AnimatorComponent? anim;

    /// <summary>Where the spool is put.</summary>
    public WFSocket? threadSocket;

    readonly WorkLock sewing;
    Transform? DecorGroup;
    WorkRun? work;

    public WFCFashionShowSewingMachine() => sewing = new(this);

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        var rattle = new OwnedSound(this, sound);
        work = new WorkRun(this, WorkTime, on =>
        {
            anim.Live()?.Play(on ? "sewingMachine" : "Default");
            ps.Live()?.Set(on);
            if (on) rattle.Play();
        }, () => { }).At(DecorationAt, AddDecorToHat);
        Sockets.Hear(this, socket, (_, item) => Sew(item), leave: (_, _) => work.Finish(), before: (_, next) => socket.MakeRoomFor(next));
        Sockets.Hear(this, threadSocket, (_, _) => Sew(socket.FirstChild));
    }

    /// <summary>Thing and spool stay where they are until the decoration is on.</summary>
    void Sew(WFDraggableObject? item)
    {
        if (item.Live() is not { } thing || threadSocket.Live()?.FirstChild is not { } spool) return;
        if (thing.Transform.Children is not [{ Children: [_, var decorations, _, ..] }, ..]) return;
        // With the next spool it begins anew.
        work!.Finish();
        DecorGroup = decorations;
        sewing.Take(thing, spool);
        work.Start();
    }

    void AddDecorToHat()
    {
        sewing.Release();
        if (DecorGroup.Live() is not { Children: { Count: > 0 } decorations, Parent: { } look }) return;
        var chosen = Chance.Int(0, decorations.Count);
        for (var i = 0; i < decorations.Count; i++) decorations[i].Object.Active = i == chosen;
        look.Children[2].Object.Active = true;
    }
}
