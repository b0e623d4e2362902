namespace Wrenfold.Extensions;

/// <summary>Dyes the hair over which it is held, with plaits and rollers, in a burst of its colour; or washes the dye out.</summary>
public sealed class WFEHairColor : WFInteractive
{
    /// <summary>Where on a head it works.</summary>
    public WFTagsDefinitions.SensitiveType myTag = new();
    public Color myColor = Color.White;

    /// <summary>The template of the burst.</summary>
    public SceneObject? ps;
    public SoundClip? effectSound;

    /// <summary>It brings back the colour that the hair had.</summary>
    public bool removeColor;
    [Unsaved] public WFECharacterController? charController;
    [Unsaved] public SceneObject? createdPs;

    Color Wanted => removeColor ? charController!.visualData.originalHairColor : myColor;

    protected override void Removed()
    {
        base.Removed();
        createdPs.Live()?.Remove();
    }

    protected override void OnOverSocketDrag(object sender, WFSocket socket)
    {
        if (socket.socketTag != myTag || socket.Object.FirstAbove<WFECharacterController>() is not { } person) return;
        charController = person;
        var colour = Wanted;
        if (person.visualData.hairRenderer.Live() is not { } hair || hair.Color == colour) return;
        if (ps.Live() is { } burst) createdPs = PassingCopy.Show(burst, socket.WorldPosition3, socket.Object, tint: colour);
        WFSoundManager.Instance?.Play(effectSound);
        person.visualData.isHairColorChanged = !removeColor;
        person.ChangeHairColor(colour);
        DyeRollers(person.socketData.wig.Live(), colour);
    }

    static void DyeRollers(WFSocket? wig, Color colour)
    {
        if (wig == null) return;
        foreach (var worn in wig.DraggablesList)
            if (worn.Name.Contains("hair_roller", StringComparison.OrdinalIgnoreCase)
                && worn.Transform.Children is [{ Children: [_, var rollers, ..] }, ..]) rollers.Object.First<SpriteDisplay>()!.Color = colour;
    }
}
