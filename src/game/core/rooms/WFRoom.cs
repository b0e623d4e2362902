namespace Wrenfold.Core;

/// <summary>One room of a location: what is saved of it, and the music that follows the camera through it.</summary>
public sealed class WFRoom : WFBehaviour
{
    /// <summary>About how many seconds the room sounds alone after every second round of its music.</summary>
    const float Rest = 60;

    public static readonly List<WFRoom> rooms = [];

    public WFGeneralGameManager.RoomInformations RoomTag = new();
    public WFGeneralGameManager.RoomInformations? PreviousRoom;
    public SceneObject? SaveHierarchy;
    [Unsaved] public SoundSource sourceOne, sourceTwo;
    [Stored] bool _forceLoad;
    [Stored] bool _sharedRoom;
    public BackgroundAudioInterpolation backgroundAudioInterpolation = new();

    public bool ForceLoad => _forceLoad;
    public bool SharedRoom => _sharedRoom;

    public bool Mute
    {
        get => sourceOne.IsMuted && sourceTwo.IsMuted;
        set => sourceOne.IsMuted = sourceTwo.IsMuted = value;
    }

    /// <summary>A share of its usual loudness, for what is louder for a while. The camera goes on mixing the music, so it has to know of it.</summary>
    public float MusicVolume
    {
        get => backgroundAudioInterpolation.Volume;
        set
        {
            backgroundAudioInterpolation.Volume = value;
            if (IsInThisRoom()) CameraMoved(WFCameraManager.Instance!.CameraTransform!.Position.X);
        }
    }

    public static bool TryGet(out WFRoom? room, Predicate<WFRoom> filter) => (room = rooms.Find(filter)) != null;

    public bool IsInThisRoom(WFGeneralGameManager.RoomInformations? room = null) =>
        WFCameraManager.Instance?.currentRoom is { } current && (room ?? current).RoomName == RoomTag.RoomName;

    protected override void Created()
    {
        rooms.Add(this);
        RoomTag.room = this;
        if (WFGeneralGameManager.Instance?.ReturnReferencedRoom(RoomTag) is { } row) row.room = this;
        else WFCDebugLogDisplayer.OwnPrinterError($"No room of this location is called {RoomTag.RoomName}.", this);

        sourceOne = AddMusicSource();
        sourceTwo = AddMusicSource();
        if (WFCameraManager.Instance is { } cameras)
        {
            cameras.onRoomChanged += RoomChanged;
            cameras.onCameraMoved += CameraMoved;
        }
        if (!Object.Has<RoomRuntimeResourceLoader>()) Object.Add<RoomRuntimeResourceLoader>().Room = this;
        RoomMuteBehaviour.Claims.CountChanged += MuteChanged;
        Mute = RoomMuteBehaviour.Claims.RefCount > 0;
    }

    SoundSource AddMusicSource()
    {
        var source = Object.Add<SoundSource>();
        source.Placed = 0;
        source.Loop = true;
        source.PlaysWhenShown = false;
        source.Group = WFSoundManager.Instance?.music;
        return source;
    }

    protected override void Started() => CameraMoved(WFCameraManager.Instance?.CameraTransform?.Position.X ?? 0);

    protected override void Removed()
    {
        RoomMuteBehaviour.Claims.CountChanged -= MuteChanged;
        if (WFCameraManager.Instance is { } cameras)
        {
            cameras.onRoomChanged -= RoomChanged;
            cameras.onCameraMoved -= CameraMoved;
        }
        rooms.Remove(this);
    }

    void MuteChanged(RefCounter counter, uint count) => Mute = count > 0;

    void CameraMoved(float x)
    {
        if (WFGameManager.HasStarted && IsInThisRoom()) UpdateBackgroundMusic(WFCameraManager.Instance!.currentRoom!.ShareOf(x));
    }

    void RoomChanged(WFGeneralGameManager.RoomInformations room)
    {
        if (!WFGameManager.HasStarted) return;
        if (IsInThisRoom(room)) UpdateBackgroundMusic(room.ShareOf(WFCameraManager.Instance!.CameraTransform!.Position.X));
        else FallSilent(room.room.Live());
    }

    /// <summary>What the next room plays too goes on there; the rest waits for a return.</summary>
    void FallSilent(WFRoom? next)
    {
        PassOn(sourceOne, next);
        PassOn(sourceTwo, next);
    }

    static void PassOn(SoundSource source, WFRoom? next)
    {
        if (source.IsPlaying && next?.backgroundAudioInterpolation.IndexOf(source.Clip) is { } index and >= 0) next.SourceOf(index).TakeOver(source);
        else source.Pause();
        source.Volume = 0;
    }

    SoundSource SourceOf(int index) => index % 2 == 0 ? sourceOne : sourceTwo;

    /// <summary>Sets both sources for a place along the room, from 0 to 1.</summary>
    public void UpdateBackgroundMusic(float percent) => backgroundAudioInterpolation.UpdateSounds(sourceOne, sourceTwo, percent);

    /// <summary>Another tune from now on, in the first stretch of the room.</summary>
    public void ChangeMusic(SoundClip? clip)
    {
        if (backgroundAudioInterpolation.soundData is not [var first, ..] || first.clip == clip) return;
        first.clip = clip;
        if (IsInThisRoom()) CameraMoved(WFCameraManager.Instance!.CameraTransform!.Position.X);
    }

    /// <summary>Which music plays in which stretch of the room; in the gaps one fades into the next.</summary>
    [Record]
    public sealed class BackgroundAudioInterpolation
    {
        [Record]
        public sealed class AudioInterpolateData
        {
            public SoundClip? clip;
            public float start;
            public float end = 1;

            /// <summary>0 inside the stretch, negative before it, positive behind it.</summary>
            public float IsInRange(float value) => value < start ? value - start : value > end ? value - end : 0;
        }

        public float volumeMultiplier = 1;
        public List<AudioInterpolateData> soundData = [];

        public float Volume { get => volumeMultiplier; set => volumeMultiplier = Math.Clamp(value, 0, 1); }

        internal int IndexOf(SoundClip? clip) => soundData.FindIndex(row => row.clip == clip);

        /// <summary>Neighbours lie on different sources, so that each goes on while the other comes or goes.</summary>
        public void UpdateSounds(SoundSource one, SoundSource two, float percent)
        {
            if (soundData.Count == 0) return;
            var at = 0;
            while (at + 1 < soundData.Count && soundData[at].IsInRange(percent) > 0) at++;
            var (here, before) = (soundData[at], at > 0 ? soundData[at - 1] : null);
            var share = before != null && here.IsInRange(percent) is < 0 and var missing ? 1 + missing / (here.start - before.end) : 1;
            var (mine, other) = at % 2 == 0 ? (one, two) : (two, one);
            Play(mine, here.clip, share * volumeMultiplier);
            Play(other, share < 1 ? before!.clip : null, (1 - share) * volumeMultiplier);
        }

        static void Play(SoundSource source, SoundClip? clip, float volume)
        {
            if (source.Clip != clip)
            {
                source.Stop();
                source.Clip = clip;
                source.Rest = RestAfter(clip);
            }
            source.Volume = volume;
            if (source.IsPlaying) return;
            source.Resume();
            if (!source.IsPlaying) source.Play();
        }

        /// <summary>Whole rounds: whoever plays along finds the music in step again when it comes back.</summary>
        static float RestAfter(SoundClip? clip) => clip is { Seconds: > 0 } ? MathF.Max(1, MathF.Round(Rest / clip.Seconds)) * clip.Seconds : Rest;
    }
}
