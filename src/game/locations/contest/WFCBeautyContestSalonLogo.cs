/*
 * Plays three little shows on a shop sign, one per tap and in turn: picture frames, snipping
 * scissors, and particle bursts. They share one run, and a tap while it is busy is dropped. The
 * frames and the scissors each end in their resting look. Rest, handed to SaveCare, brings both
 * back to that look at once.
 */
namespace Wrenfold.Custom.BeautyContest;

/// <summary>The sign of the salon. In turn it tries hairstyles, snips, and glitters.</summary>
public sealed class WFCBeautyContestSalonLogo : WFBehaviour
{
    [Record]
    public struct Frames
    {
        /// <summary>The first one is how it looks at rest.</summary>
        public SceneObject[] items;
        public int totalIterations;
        public float timeBetweenStates;
    }

    [Record]
    public struct Scissors
    {
        /// <summary>The two blades, and how long one degree takes.</summary>
        public SceneObject[] items;
        /// <summary>
        /// Seconds per degree come first, then the pause added after each turn. Angles are those of
        /// the first blade; the second takes the negative.
        /// </summary>
        public float rotationDurationNormalizerValue, timeBetweenStates, defaultRotation, closedRotation, openRotation, totalIterations;
    }

    [Record]
    public struct Bursts
    {
        public WFEInstantiateParticleSystem? psInst;
        public int totalIterations;
        public float timeBetweenIterations;
    }

    public Frames sequenceOne;
    public Scissors sequenceTwo;
    public Bursts sequenceThree;
    public SoundClip? snip, sparkle;

    readonly OneRun playing;
    /// <summary>
    /// One before the first, so that the first tap leads to sequence 0.
    /// </summary>
    int sequenceCounter = -1;

    public WFCBeautyContestSalonLogo() => playing = new(this);

    protected override void Started()
    {
        Taps.Hear(this, Object.First<WFClickableObject>(), HandlePointerDown);
        SaveCare.Of(this).Settle(Rest);
    }

    void Rest()
    {
        // The run stops before the glides are finished, so that it cannot start a new one; the
        // angles are set last and so have the final word.
        playing.Stop();
        Glide.Finish(this);
        ShowFrame(0);
        if (sequenceTwo.items is [var one, var other])
            (one.Transform.LocalAngles, other.Transform.LocalAngles) = (new(0, 0, sequenceTwo.defaultRotation), new(0, 0, -sequenceTwo.defaultRotation));
    }

    void HandlePointerDown()
    {
        if (playing.IsRunning) return;
        sequenceCounter = new Ring(3).Next(sequenceCounter);
        if (sequenceCounter == 0) StartSequenceOne();
        else if (sequenceCounter == 1) StartSequenceTwo();
        else StartSequenceThree();
    }

    /// <summary>
    /// Unlike a tap, a direct call neither checks for a running show nor moves sequenceCounter.
    /// </summary>
    public void StartSequenceOne() => playing.Start(YSequenceOne());

    public void StartSequenceTwo() => playing.Start(YSequenceTwo());

    public void StartSequenceThree() => playing.Start(YSequenceThree());

    Steps YSequenceOne()
    {
        // Frame 0 is left out of the rounds: 4 items and 2 iterations show 1, 2, 3, 1, 2, 3 and
        // then 0.
        for (var i = 0; i < sequenceOne.totalIterations; i++)
            for (var frame = 1; frame < sequenceOne.items.Length; frame++)
            {
                ShowFrame(frame);
                yield return sequenceOne.timeBetweenStates;
            }
        ShowFrame(0);
    }

    void ShowFrame(int shown)
    {
        // With no items array the comparison with null is false, and nothing happens.
        for (var i = 0; i < sequenceOne.items?.Length; i++) sequenceOne.items[i].Active = i == shown;
    }

    Steps YSequenceTwo()
    {
        // The total is a float, so 2.5 gives three snips.
        for (var i = 0; i < sequenceTwo.totalIterations; i++)
        {
            yield return RotateScissors(sequenceTwo.openRotation);
            WFSoundManager.Instance?.Play(snip);
            yield return RotateScissors(sequenceTwo.closedRotation);
        }
        yield return RotateScissors(sequenceTwo.defaultRotation, slowness: 2);
    }

    /// <summary>Says how long to wait.</summary>
    float RotateScissors(float rotation, float slowness = 1)
    {
        var now = sequenceTwo.items[0].Transform.LocalAngles.Z;
        // Angles above 180 are read as negative, so that the time fits the short way: 350 becomes
        // -10, and a turn to 20 counts 30 degrees, which take 0.3 s at 0.01 s each.
        var time = slowness * sequenceTwo.rotationDurationNormalizerValue * MathF.Abs((now > 180 ? now - 360 : now) - rotation);
        Glide.Angle(this, sequenceTwo.items[0], rotation, time, Ease.OutSine);
        Glide.Angle(this, sequenceTwo.items[1], -rotation, time, Ease.OutSine);
        return time + sequenceTwo.timeBetweenStates;
    }

    Steps YSequenceThree()
    {
        for (var i = 0; i < sequenceThree.totalIterations; i++)
        {
            sequenceThree.psInst.Live()?.Play();
            WFSoundManager.Instance?.Play(sparkle);
            yield return sequenceThree.timeBetweenIterations;
        }
    }
}
