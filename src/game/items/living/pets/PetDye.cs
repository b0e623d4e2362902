namespace Wrenfold.Extensions;

/// <summary>A brush that dyes the pattern of the pet over which it is held, each time in the next colour. Water washes it out.</summary>
public sealed class PetDye : WFInteractive
{
    const string PetHats = @"Pets\PetWearHats";
    const int Pattern = 1;

    /// <summary>The template of the burst.</summary>
    public SceneObject? burst;
    public SoundClip? sound;

    /// <summary>The next of the pets' palette.</summary>
    public int next;

    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        if (socket.socketTag != PetHats || socket.Object.FirstAbove<WFEPetController>() is not { } pet || WFEPetDataHolder.Found?.colorPalette is not { Count: > 0 } palette) return;
        next %= palette.Count;
        pet.Dye(Pattern, next);
        if (burst.Live() is { } sparks) PassingCopy.Show(sparks, socket.WorldPosition3, socket.Object, tint: palette[next]);
        WFSoundManager.Instance?.Play(sound);
        next++;
    }
}
