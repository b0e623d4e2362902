/*
 * Copies the settings and progress of a click animation into a plain record and back. The
 * component is looked up once, on creation, and both directions use that reference. SaveData and
 * LoadData of the base class call Save and Load, each within this saver's own block.
 */
namespace Wrenfold.Core;

/// <summary>Keeps how the frames on its object run, and how far they have come.</summary>
public sealed class ClickObjectAnimationSaver : StaticSaverBase
{
    [Record]
    public struct ClickObjectAnimationData
    {
        public float frameSpeed;
        public bool loop, circularPlay, playFromStart, stopIfLooping, playAudioAtAnimationStart, persistentAudio;
        public int index;
        public bool isPlaying, inverse;
    }

    WFEClickObjectAnimation? clickObjectAnimation;

    protected override void Created()
    {
        // The base enters this saver in the shared list; without that, SaveData and LoadData would
        // pass it over.
        base.Created();
        clickObjectAnimation = Object.First<WFEClickObjectAnimation>();
    }

    protected override void Save(USerializer serializer, SerializerOutput output)
    {
        // With the animation gone nothing is written here, though SaveData still writes the ID and
        // size around it.
        if (clickObjectAnimation.Live() is not { } frames) return;
        serializer.Serialize(output, new ClickObjectAnimationData
        {
            frameSpeed = frames.frameSpeed,
            loop = frames.loop,
            circularPlay = frames.circularPlay,
            playFromStart = frames.playFromStart,
            stopIfLooping = frames.stopIfLooping,
            playAudioAtAnimationStart = frames.playAudioAtAnimationStart,
            persistentAudio = frames.persistentAudio,
            index = frames.index,
            isPlaying = frames.isPlaying,
            inverse = frames.inverse,
        });
    }

    protected override void Load(USerializer serializer, SerializerInput input)
    {
        var data = new ClickObjectAnimationData();
        // If the block can't be read, this returns before the first assignment, so the animation
        // keeps its present values.
        if (clickObjectAnimation.Live() is not { } frames || !serializer.TryDeserialize(input, ref data)) return;
        frames.frameSpeed = data.frameSpeed;
        frames.loop = data.loop;
        frames.circularPlay = data.circularPlay;
        frames.playFromStart = data.playFromStart;
        frames.stopIfLooping = data.stopIfLooping;
        frames.playAudioAtAnimationStart = data.playAudioAtAnimationStart;
        frames.persistentAudio = data.persistentAudio;
        frames.index = data.index;
        frames.isPlaying = data.isPlaying;
        frames.inverse = data.inverse;
        // Comes after all assignments, so that both calls find the loaded index and flags rather
        // than those the scene began with.
        frames.GoOn();
        frames.LoadedStaticData();
    }
}
