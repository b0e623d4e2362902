namespace Wrenfold.Custom.FarmHouse;

/// <summary>When its biscuits are baked, a tap tips them out, and there is new dough in it.</summary>
public sealed class BiscuitMold : WFBehaviour
{
    const int Biscuits = 3;
    const float LandingTime = 0.35f;

    /// <summary>Shows while they are baked.</summary>
    public SceneObject? baked;
    public WFClickSpawner? biscuits;

    internal bool IsBaked => baked.Live() is { Active: true };

    protected override void Started() => Taps.Hear(this, Object.First<WFDraggableObject>(), TipOut);

    /// <summary>At once: the game may be closing.</summary>
    internal void Bake()
    {
        var machine = Object.First<ContentMachine>()!;
        machine.Send("isTrue");
        machine.CatchUp();
    }

    void TipOut()
    {
        Object.First<SoundSource>()?.Play();
        Object.FirstBelow<ClipPlayer>()?.Play();
        Run(Empty());
    }

    Steps Empty()
    {
        // The finger has lifted it a little. Once it lies again, they find their places beside it: behind the new dough nobody would see them.
        yield return LandingTime;
        if (!IsBaked) yield break;
        Object.First<ContentMachine>()!.Send("isFalse");
        for (var i = 0; i < Biscuits; i++)
            if (biscuits!.GenerateNewItemOffsetedAndDrop(0, 0)) biscuits.SpawnedDraggable!.LieBesideOthers();
    }
}
