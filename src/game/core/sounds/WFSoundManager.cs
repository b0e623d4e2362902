/*
 * Hands out controllers that play clips, and looks up the clips for dropped, eaten and given
 * things in its tables. Requests end in Take, which finds a free controller in the clip's pool or
 * has Make copy one, and resets it; the caller then places it, sets it and starts it. A controller
 * returns to use simply by falling silent, as nobody has to give it back. Those taken for keeps
 * leave the pool and belong to whoever asked. Apart from the pools, a list holds the controllers
 * whose depth follows the camera in each late update.
 */
namespace Wrenfold.Core;

/// <summary>Plays every sound of a location through pooled controllers, one pool for each clip.</summary>
[CommonManager]
public sealed class WFSoundManager : ManagerSingleton<WFSoundManager>
{
    public enum GeneralDropSoundClipsType
    {
        Default, Glass, Heavy, Wood, Clothes, Paper, Foods, Plastic, NecklaceEasymetal, Metal, None, Diamond, LightMetal, Ball, Bandage,
    }

    /// <summary>
    /// The names are data: a row of consumingSounds is found by the text of the member, so renaming
    /// Bite here loses the rows called "Bite".
    /// </summary>
    public enum GeneralConsumingSound : byte { Default, Bite, Drink, Custom }

    [Record]
    public sealed class DropData
    {
        public GeneralDropSoundClipsType type;
        public SoundClip? clip;
        /// <summary>
        /// Left unset it is 0, and the row is silent unless the caller gives a volume; a SoundData
        /// row starts at 1.
        /// </summary>
        public float volume;
    }

    [Record]
    public sealed class SoundData
    {
        public string name = "";
        public SoundClip? audio;
        public float volume = 1;
    }

    const float PlayReach = 30;

    /// <summary>How far a sound carries if nobody says otherwise: well past the edges of the screen.</summary>
    internal const float Reach = 25;

    /// <summary>The jingle of the start room.</summary>
    public SoundClip? thisIsLanterby;
    public DropData[] dropSounds = [];

    /// <summary>Each is turned up and down as a whole.</summary>
    public SoundGroup? music, effects;
    public SoundData[] consumingSounds = [];
    public SoundData[] giftSounds = [];

    SoundListener? listener;
    Dictionary<SoundClip, List<WFAudioController>> controllers = [];
    List<WFAudioController> lockZToCamera = [];
    SceneObject? instanceExample;

    /// <summary>
    /// Looked up again once the known listener is gone.
    /// </summary>
    public SoundListener? Listener => listener.Live() ?? (listener = Scenes.First<SoundListener>());

    public override void HandleAwake()
    {
        lockZToCamera = [];
        controllers = [];
        Engine.Sounds.UsualGroup = effects;
        base.HandleAwake();
    }

    public override void HandleStart()
    {
        listener = Scenes.First<SoundListener>();
        // The jingle is only asked for in the start room. If it plays, its clip and the game
        // manager are there, which the lines below rely on.
        if (!WFGeneralGameManager.IsInStartRoom || Play(thisIsLanterby) is not { } jingle) return;
        // Shortly before the end: for a jingle of 10 seconds, after 9.9.
        WFGameManager.Instance!.eventsDispatcher.AddTimedEvent(PlayMainSound, thisIsLanterby!.Seconds - 0.1f, false);
        // Its pool still lists the removed controller until the next Take for that clip clears it
        // out.
        jingle.Object.RemoveAfter(thisIsLanterby.Seconds);
    }

    /// <summary>The jingle is over: the room that shows may begin its own music.</summary>
    public void PlayMainSound(object sender)
    {
        WFGameManager.Instance!.eventsDispatcher.RemoveTimedEvent(PlayMainSound);
        WFCameraManager.Instance?.SendRoomChangedEvent();
    }

    public override void HandleLateUpdate()
    {
        if (WFCameraBounds.Instance is not { } camera) return;
        // First, so that the loop below does not touch controllers that are gone.
        lockZToCamera.RemoveAll(static controller => controller.Live() == null);
        foreach (var controller in lockZToCamera) controller.WorldPositionZ = camera.WorldPositionZ;
    }

    internal bool IsLocked(WFAudioController controller) => lockZToCamera.Contains(controller);

    internal void Lock(WFAudioController controller, bool locked)
    {
        // Each controller is listed once at most, so a single Remove unlocks it.
        if (!locked) lockZToCamera.Remove(controller);
        else if (!lockZToCamera.Contains(controller)) lockZToCamera.Add(controller);
    }

    /// <summary>
    /// Gives null if the clip or the game manager is missing. Without a target, a 3D sound stays at
    /// the game manager with the usual reach.
    /// </summary>
    public WFAudioController? Play(SoundClip? clip, float volume = 1, float delay = 0, bool loop = false, bool is3D = false,
        Transform? target = null, bool fadeIn = false, bool fadeOut = false, float distance = 1)
    {
        if (Take(clip) is not { } controller) return null;
        controller.is3D = is3D;
        if (is3D && target.Live() != null)
        {
            PutAt(controller, target, PlayReach, distance);
            controller.Spread = 0.25f;
        }
        controller.Loop = loop;
        controller.Volume = volume;
        // Asking for both fades is the same as asking for neither. The delay counts only here; a
        // fade starts at once.
        if (fadeIn == fadeOut) controller.Play(delay);
        else if (fadeIn) controller.FadeIn();
        else controller.FadeOut();
        return controller;
    }

    /// <summary>
    /// A volume below 0 means that of the row, while 0 is real silence. Without a fitting row
    /// nothing plays and the result is null.
    /// </summary>
    public WFAudioController? Play(GeneralConsumingSound type, float volume = -1, float delay = 0, bool loop = false, bool is3D = false,
        Transform? target = null, bool fadeIn = false, bool fadeOut = false, float distance = 1) =>
        GetFoodSoundData(consumingSounds, type.ToString()) is { } row
            ? Play(row.audio, volume < 0 ? row.volume : volume, delay, loop, is3D, target, fadeIn, fadeOut, distance)
            : null;

    public WFAudioController? Play(GeneralDropSoundClipsType type, float volume = -1, float delay = 0, bool loop = false, bool is3D = false,
        Transform? target = null, bool fadeIn = false, bool fadeOut = false, float distance = 1) =>
        GetDropData(type) is { } row
            ? Play(row.clip, volume < 0 ? row.volume : volume, delay, loop, is3D, target, fadeIn, fadeOut, distance)
            : null;

    /// <summary>A controller that is ready to play, for callers that set more before they start it.</summary>
    public WFAudioController? Get(SoundClip? clip, float volume = 1, float delay = 0, bool loop = false, bool is3D = false, Transform? target = null, float distance = 1)
    {
        // It stays in the pool and counts as free until it plays, so start it before the same clip
        // is asked for again.
        if (Take(clip) is not { } controller) return null;
        if (is3D && target.Live() != null) PutAt(controller, target, Reach, distance);
        controller.Loop = loop;
        controller.Volume = volume;
        return controller;
    }

    /// <summary>A controller to keep. Locked, it leaves the pool, and whoever asked owns it.</summary>
    public WFAudioController? AllocForCustomUse(SoundClip? clip, bool lockController, bool is3D = false, Transform? target = null)
    {
        if (Take(clip) is not { } controller) return null;
        // Take has just made sure that the pool exists. Once out of it, the controller is not lent
        // again, and the lookups by ID no longer find it.
        if (lockController) controllers[clip!].Remove(controller);
        if (is3D) PutAt(controller, target, Reach, 1);
        return controller;
    }

    void PutAt(WFAudioController controller, Transform? target, float reach, float distance)
    {
        controller.is3D = true;
        controller.MaxDistance = reach;
        controller.Transform.Put(target.Live());
        controller.Transform.LocalPosition = Vector3.Zero;
        // It follows the target sideways and in height, but starts at the listener's depth, so
        // that the depth between them does not make it quieter.
        controller.WorldPositionZ = Listener?.Transform.Position.Z ?? 0;
        controller.Distance = distance;
    }

    /// <summary>A controller of the clip's pool that nobody uses, as good as new.</summary>
    WFAudioController? Take(SoundClip? clip)
    {
        if (clip.Live() is not { } wanted || WFGameManager.Instance is not { } game) return null;
        if (!controllers.TryGetValue(wanted, out var pool)) controllers[wanted] = pool = [];
        // Controllers may have been removed along with the target they were put under.
        pool.RemoveAll(static controller => controller.Live() == null);

        WFAudioController? free = null;
        foreach (var controller in pool)
        {
            if (controller.IsBusy) continue;
            free = controller;
            break;
        }
        // A pool grows to as many controllers as its clip needed at once: three overlapping plays
        // make three, and a fourth after one has ended makes no new one.
        if (free == null) pool.Add(free = Make(wanted, game));
        // Brings it back from the target of its last use, before the settings of that use are
        // wiped.
        free.Parent = game.Transform;
        free.SetToDefault();
        return free;
    }

    WFAudioController Make(SoundClip clip, WFGameManager game)
    {
        // Built once and then copied for each new controller; adding the controller brings the
        // sound source it requires.
        if (instanceExample.Live() is not { } example)
        {
            instanceExample = example = new("instanceExample", game.Object);
            example.Add<WFAudioController>();
        }
        var copy = example.Copy(game.Object);
        copy.Name = "sound_" + clip.Name;
        var controller = copy.First<WFAudioController>()!;
        // Set only here: a pool serves one clip, and SetToDefault leaves the clip alone.
        controller.Source!.Clip = clip;
        return controller;
    }

    public void PlayGiftSound(string soundName)
    {
        // The first row of that name counts; an unknown name plays nothing.
        if (Array.Find(giftSounds, row => row.name == soundName) is { } row) Play(row.audio, row.volume);
    }

    public DropData? GetDropData(GeneralDropSoundClipsType type) => Array.Find(dropSounds, row => row.type == type);

    /// <summary>One of the rows of that name, by chance.</summary>
    public SoundData? GetFoodSoundData(SoundData[] rows, string soundName)
    {
        var fitting = Array.FindAll(rows, row => row.name == soundName);
        return fitting.Length == 0 ? null : fitting[Chance.Int(0, fitting.Length)];
    }

    /// <summary>How something of this kind sounds when it is eaten.</summary>
    public SoundClip? SoundOf(GeneralConsumingSound type) => GetFoodSoundData(consumingSounds, type.ToString())?.audio.Live();

    public bool IsControllerWithIDPlaying(SoundClip? clip, int ID) => Find(clip, ID) != null;

    public void StopControllerWithIDPlaying(SoundClip? clip, int ID) => Find(clip, ID)?.Stop();

    /// <summary>
    /// The clip must be the one that was played, since it chooses the pool. A controller lent again
    /// has a new number, so an old ID cannot stop somebody else's sound. One that still waits for
    /// its delay is not found.
    /// </summary>
    WFAudioController? Find(SoundClip? clip, int ID)
    {
        if (clip.Live() is not { } wanted || !controllers.TryGetValue(wanted, out var pool)) return null;
        foreach (var controller in pool)
            if (controller.Live() != null && controller.playID == ID && controller.IsPlaying) return controller;
        return null;
    }
}
