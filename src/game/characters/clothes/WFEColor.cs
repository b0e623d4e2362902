/*
 * Entering a hover area whose tag equals that of its own socket, the thing recolours the
 * character's hair or lips, marks that colour as changed in visualData and plays its sound.
 */
namespace Wrenfold.Extensions;

/// <summary>Lipstick, or hair dye: it colours whoever it is held to.</summary>
public sealed class WFEColor : WFInteractive
{
    public enum Component { Lipstick, Hair }

    public Component component;
    public Color color = Color.White;

    /// <summary>The part of the face on which it works.</summary>
    public WFHoverTag socket = new();
    public SoundClip? sound;

    protected override void OnOverHoverEnter(object sender, WFHovering hover)
    {
        if (hover.hoverTag != socket.hoverTag || Wearer.Of(hover).Character is not { } character) return;
        var target = component == Component.Hair ? character.visualData.hairRenderer.Live() : character.Object.FirstBelow<WFEEmotions>()?.exterior.Live();
        // A picture that already has this colour ends it here, so holding it there again neither
        // sets the mark nor repeats the sound.
        if (target == null || target.Color == color) return;
        if (component == Component.Hair)
        {
            character.visualData.isHairColorChanged = true;
            character.ChangeHairColor(color);
        }
        else
        {
            character.visualData.isLipsColorChanged = true;
            target.Color = color;
        }
        WFSoundManager.Instance?.Play(sound);
    }
}
