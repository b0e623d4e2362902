namespace Wrenfold.Custom;

/// <summary>A pole with several flags. A tap lowers the one that flies and raises the next.</summary>
public sealed class WFCBeachFlag : WFBehaviour
{
    const float Time = 2, topPos = 1.7f, bottomPos = -1.5f;

    public SceneObject[] flags = [];

    int flagIndex;

    protected override void Started()
    {
        for (var i = 0; i < flags.Length; i++) Put(flags[i], i == 0);
        Taps.Hear(this, Object.First<WFClickableObject>(), Change, TapMoment.Release);
    }

    void Change()
    {
        if (flags.Length == 0) return;
        Move(flags[flagIndex], false);
        flagIndex = new Ring(flags.Length).Next(flagIndex);
        WFCDebugLogDisplayer.OwnPrinter("index: " + flagIndex, this);
        Move(flags[flagIndex], true);
    }

    void Move(SceneObject flag, bool up)
    {
        if (flag.Live() == null) return;
        Glide.LocalPlace(this, flag, new(flag.Transform.LocalPosition.X, up ? topPos : bottomPos), Time, Ease.Linear);
        Glide.Scale(this, flag, up ? Vector2.One : Vector2.Zero, Time, Ease.Linear);
    }

    static void Put(SceneObject? flag, bool up)
    {
        if (flag.Live() is not { } cloth) return;
        cloth.Transform.LocalPosition = cloth.Transform.LocalPosition with { Y = up ? topPos : bottomPos };
        cloth.Transform.LocalScale = up ? Vector3.One : new(0, 0, 1);
    }
}
