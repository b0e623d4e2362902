/*
 * Runs a party for as long as a disc lies in the socket beside this. Once its four light
 * references are there, it collects their sprites, sets all to rest and listens to the disc socket
 * and the stage. A disc starts the band and four muted voices together, silences the music of the
 * room and starts the endless light loop; taking it out undoes this. A change on the stage only
 * moves the volume from one voice to another, so the singing stays in time.
 */
namespace Wrenfold.Custom.Wedding;

/// <summary>
/// A disc player with all that belongs to a party: a ball of mirrors, dots of light on the floor, loudspeakers, sliders, and
/// people who dance. Whoever stands on the stage sings along, each in a voice of their own.
/// </summary>
public sealed class WFCWeddingDiscoBallWithFloorDots : WFBehaviour
{
    /// <summary>Its knob goes to and fro between two places.</summary>
    [Record]
    public sealed class DJButtons
    {
        public RObject rButton = new();
        /// <summary>
        /// Both are local X positions: X is the end for lit steps, Y the one for dark steps.
        /// </summary>
        public Vector2 limits;
    }

    public WFSocket? singerSocket;

    /// <summary>What flashes, in colours of its own, and what shows as long as a disc plays.</summary>
    public RObject discoBallLights = new(), floorLights = new(), floorConstantLights = new(), floorDummy = new();
    public List<WFEInstantiateParticleSystem> particles = [];
    public List<RObject> speakers = [];
    public List<DJButtons> buttonList = [];

    /// <summary>Places whose guests move with the music.</summary>
    public List<ClipPlayer> dancers = [];

    /// <summary>Each song as the band plays it, and in the four voices, all of one length.</summary>
    public List<SoundClip> band = [], maleSingingSounds = [], femaleSingingSounds = [], girlSingingSounds = [], boySingingSounds = [];

    readonly OneRun show;
    /// <summary>
    /// In the order male, female, girl, boy. Play fills it in that order and VoiceOf returns an
    /// index into it.
    /// </summary>
    readonly OwnedSound[] voices = new OwnedSound[4];
    SpriteDisplay[] ballRenders = [], floorRenders = [];
    WhileHeld? disc;
    OwnedSound? music;
    int song;

    public WFCWeddingDiscoBallWithFloorDots() => show = new(this);

    protected override void Started() => RefWait.When(this, Begin, discoBallLights, floorLights, floorConstantLights, floorDummy);

    void Begin()
    {
        ballRenders = [.. discoBallLights.Target!.AllBelow<SpriteDisplay>(inactiveToo: true)];
        floorRenders = [.. floorLights.Target!.AllBelow<SpriteDisplay>(inactiveToo: true)];
        // Comes after the sprites are collected and before the disc socket is heard, so a disc
        // starts from a party at rest.
        Show(false);
        disc = WhileHeld.In(this, Object.First<WFSocket>(), Play, _ => Stop());
        Sockets.Hear(this, singerSocket, SingerChanged, SingerChanged);
    }

    void Play(WFDraggableObject playing)
    {
        // A disc with no known number plays the song chosen last, or the first one if there was
        // none.
        song = SongOf(playing.Name) ?? song;
        music = new(this, band[song], loop: true);
        music.Play();
        List<SoundClip>[] recordings = [maleSingingSounds, femaleSingingSounds, girlSingingSounds, boySingingSounds];
        for (var i = 0; i < voices.Length; i++)
        {
            // Needs a recording at this index in each of the four lists. All start at volume 0
            // alongside the band, so a singer who comes later joins in mid-song.
            voices[i] = new(this, recordings[i][song], loop: true, volume: 0);
            voices[i].Play();
        }
        Sing();
        Object.FirstAbove<WFRoom>()?.MusicVolume = 0;
        Show(true);
        show.Start(LightsSwitch(PaceOf(playing.Name)));
    }

    void Stop()
    {
        // The loop ends before the lights go out, or its next step could light them again.
        show.Stop();
        foreach (var sound in voices.Append(music!))
        {
            sound.Stop();
            // Play makes five new sounds for each disc, so the old ones are removed here.
            sound.Controller?.Object.Remove();
        }
        Object.FirstAbove<WFRoom>()?.MusicVolume = 1;
        Show(false);
    }

    int? SongOf(string disc)
    {
        // The number in the name counts from 123: "123_others_disk" is song 0 and
        // "125_others_disk" is song 2, if the band has that many.
        for (var i = 0; i < band.Count; i++)
            if (disc.Contains($"{123 + i}_others_disk", StringComparison.Ordinal)) return i;
        return null;
    }

    /// <summary>Seconds for a step of the lights. Faster ones would flicker.</summary>
    static float PaceOf(string disc) =>
        disc.Contains("disk_yellow", StringComparison.Ordinal) ? 0.2f : disc.Contains("disk_red", StringComparison.Ordinal) ? 0.3f : disc.Contains("disk_blue", StringComparison.Ordinal) ? 0.17f : 0.25f;

    void SingerChanged(object sender, WFDraggableObject singer) => Sing();

    /// <summary>All voices run along, and only that of the singer is heard.</summary>
    void Sing()
    {
        // Play calls this with the music already running, so it gets through even if the disc
        // field is not set yet. With neither, there are no voices to change.
        if (disc?.Thing.Live() == null && music is not { Playing: true }) return;
        // The last one put on the stage sings. The index -1 matches no voice, so an empty stage
        // mutes all four.
        var heard = singerSocket.Live() is { Count: > 0 } stage && stage.DraggablesList[^1].Object.First<WFECharacterController>() is { } singer ? VoiceOf(singer) : -1;
        for (var i = 0; i < voices.Length; i++) voices[i].Controller?.Volume = i == heard ? 1 : 0;
    }

    static int VoiceOf(WFECharacterController singer)
    {
        // For a baby the name decides instead of the gender: one with "boy" in it ends at 3, any
        // other at 2.
        var isMale = singer.bodyType == CharacterBodyType.Baby ? singer.Name.Contains("boy", StringComparison.OrdinalIgnoreCase) : singer.gender == CharacterGender.Male;
        return (isMale, singer.bodyType) switch
        {
            (true, CharacterBodyType.Adult) => 0,
            (false, CharacterBodyType.Adult) => 1,
            (false, _) => 2,
            _ => 3,
        };
    }

    void Show(bool plays)
    {
        // These two go dark in both cases, since LightsSwitch lights them in its first step.
        discoBallLights.Target?.Active = false;
        floorLights.Target?.Active = false;
        floorConstantLights.Target?.Active = plays;
        floorDummy.Target?.Active = plays;
        foreach (var effect in particles) effect.Live()?.Set(plays);
        foreach (var speaker in speakers)
        {
            if (speaker.Target?.First<WFEClickObjectAnimation>() is not { } beat) continue;
            // Brought to rest first, so that the beat starts anew or stays still.
            beat.StandStill();
            if (plays) beat.PlayAnimation(true);
        }
        foreach (var dancer in dancers)
        {
            if (plays) dancer.Play();
            else Stand(dancer);
        }
    }

    static void Stand(ClipPlayer dancer)
    {
        dancer.Stop();
        // Stopping may leave a dancer in the middle of a move, so angle and size are put back by
        // hand.
        dancer.Transform.LocalAngles = default;
        dancer.Transform.LocalScale = Vector3.One;
    }

    Steps LightsSwitch(float step)
    {
        // Has no end of its own and runs until the show is stopped. Both flags turn together: lit
        // steps send the knobs to one side, dark steps to the other.
        for (var (lit, toLeft) = (true, true); ; (lit, toLeft) = (!lit, !toLeft))
        {
            if (lit)
            {
                foreach (var beam in ballRenders)
                {
                    beam.Enabled = Chance.Int(0, 2) == 1;
                    beam.Color = AnyColor();
                }
                foreach (var dot in floorRenders) dot.Color = AnyColor();
            }
            discoBallLights.Target?.Active = lit;
            floorLights.Target?.Active = lit;
            foreach (var slider in buttonList)
            {
                if (slider.rButton.Target is not { } knob) continue;
                var at = knob.Transform.LocalPosition;
                // Picks a place between where the knob is and the limit: from 0 with a limit of
                // -1, anywhere from -1 to 0. The glide takes one step, so it is over when the next
                // begins.
                Glide.LocalPlace(this, knob, new(Chance.Float(at.X, toLeft ? slider.limits.X : slider.limits.Y), at.Y), step, Ease.Linear);
            }
            yield return step;
        }
    }

    /// <summary>
    /// No channel goes below 0.2, so no light turns black.
    /// </summary>
    static Color AnyColor() => new(Chance.Float(0.2f, 1), Chance.Float(0.2f, 1), Chance.Float(0.2f, 1));
}
