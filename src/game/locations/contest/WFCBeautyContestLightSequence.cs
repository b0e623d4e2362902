/*
 * Plays light patterns on a row of lamps, one at a time, in a run of their own. A tap plays its
 * sound and steps currentSequence; Show then ends the old pattern, darkens the row and starts the
 * new one, if the index stands for one.
 */
namespace Wrenfold.Custom.BeautyContest;

/// <summary>A row of lamps with several patterns. Each tap brings the next one, and after the last they are dark.</summary>
public sealed class WFCBeautyContestLightSequence : TapReaction
{
    public bool toHaveOffState = true;
    public int startSequenceIndex;
    public SoundClip? tapSound;
    public float volume = 1;
    public SceneObject[] lights = [];
    public SequenceValues[] sequences = [];

    /// <summary>As many as there are patterns: dark.</summary>
    int currentSequence;
    OneRun? pattern;
    OwnedSound? sound;

    protected override void Started()
    {
        pattern = new(this);
        sound = new(this, tapSound, volume: volume);
        // With 3 patterns, a start index of 3 means dark and is kept only if toHaveOffState is
        // set; 4 or more falls back to 0.
        currentSequence = startSequenceIndex > sequences.Length || !toHaveOffState && startSequenceIndex == sequences.Length ? 0 : startSequenceIndex;
        Show();
    }

    protected override void Tapped(Vector2 position)
    {
        sound!.Play();
        NextSequence();
    }

    public void NextSequence()
    {
        // One place more than there are patterns, for the dark state.
        currentSequence = new Ring(sequences.Length + 1).Next(currentSequence);
        Show();
    }

    void Show()
    {
        // The old run has to end first, or it could light lamps again after SetAll.
        pattern!.Stop();
        SetAll(false);
        if (currentSequence < sequences.Length) pattern.Start(YLightSequence(sequences[currentSequence]));
    }

    void SetAll(bool lit)
    {
        foreach (var light in lights) light.Active = lit;
    }

    Steps YLightSequence(SequenceValues values)
    {
        // Odd lamps first, then even ones, in turn; an alternating pattern never gets past this
        // loop.
        for (var phase = 1; values.isAlternated; phase = 1 - phase)
        {
            for (var i = 0; i < lights.Length; i++) lights[i].Active = i % 2 == phase;
            yield return values.delayBeforeReset;
        }
        while (true)
        {
            yield return values.delayBeforeStart;
            foreach (var light in lights)
            {
                // A negative frequency lights the row in one go, while zero still yields before
                // each lamp.
                if (values.frequency >= 0) yield return values.frequency;
                light.Active = true;
            }
            // A negative delay ends the run here and leaves the lamps lit.
            if (values.delayBeforeReset < 0) yield break;
            yield return values.delayBeforeReset;
            foreach (var light in lights)
            {
                if (values.resetFrequency > 0) yield return values.resetFrequency;
                light.Active = false;
            }
        }
    }
}
