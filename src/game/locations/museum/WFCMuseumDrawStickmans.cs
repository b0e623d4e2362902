namespace Wrenfold.Custom;

/// <summary>A wall on which each press draws one more stick man. A while after the last one, and whenever the world is saved, it is wiped.</summary>
public sealed class WFCMuseumDrawStickmans : WFInteractive
{
    const float Lasts = 30;

    public List<SceneObject> drawings = [];
    public SoundClip? clickSound;

    protected override void Started() => SaveCare.Of(this).Settle(Wipe);

    void Wipe()
    {
        CancelCalls(nameof(Wipe));
        drawings.ForEach(static drawing => drawing.Active = false);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        var missing = drawings.FindAll(static drawing => !drawing.Active);
        if (missing.Count == 0) return;
        if (missing.Count == 1) CallLater(nameof(Wipe), Lasts);
        missing[Chance.Int(0, missing.Count)].Active = true;
        WFSoundManager.Instance?.Play(clickSound, is3D: true, target: Transform);
    }
}
