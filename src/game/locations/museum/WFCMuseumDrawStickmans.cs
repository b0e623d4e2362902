namespace Wrenfold.Custom;

/// <summary>A wall on which each press draws one more stick man. It is wiped whenever the world is saved.</summary>
public sealed class WFCMuseumDrawStickmans : WFInteractive
{
    public List<SceneObject> drawings = [];
    public SoundClip? clickSound;

    protected override void Started() => SaveCare.Of(this).Settle(() => drawings.ForEach(static drawing => drawing.Active = false));

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        var missing = drawings.FindAll(static drawing => !drawing.Active);
        if (missing.Count == 0) return;
        missing[Chance.Int(0, missing.Count)].Active = true;
        WFSoundManager.Instance?.Play(clickSound, is3D: true, target: Transform);
    }
}
