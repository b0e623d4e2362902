namespace Wrenfold.Custom;

/// <summary>Each tap leads to the next state of its animator, some with a sound that goes on until an empty entry brings back rest and silence.</summary>
public sealed class WFCHomeOnClickAnim : TapReaction
{
    const string AtRest = "default";

    public List<string> animStateNames = [];

    /// <summary>Those of the entries, as far as they have one.</summary>
    public SoundClip?[] audios = [];

    /// <summary>The entry that comes with the next tap.</summary>
    public int currentState;

    /// <summary>For how many seconds it hears no other tap.</summary>
    public float disableTime;
    public string currentStateName = "";

    readonly WorkLock untouchable;
    OwnedSound[] sounds = [];
    AnimatorComponent? animator;
    bool isBusy;

    public WFCHomeOnClickAnim() => untouchable = new(this);

    protected override void Started()
    {
        sounds = Array.ConvertAll(audios, clip => new OwnedSound(this, clip, loop: true));
        Fill(out animator);
        if (currentStateName == "" || animStateNames.IndexOf(currentStateName) is not (>= 0 and var last)) return;
        Show(last);
        Rest();
    }

    protected override void Tapped(Vector2 position)
    {
        if (isBusy || animStateNames.Count == 0) return;
        Rest();
        // Content may have fewer than yesterday.
        if (currentState >= animStateNames.Count) currentState = 0;
        Show(currentState);
        currentState = (currentState + 1) % animStateNames.Count;
    }

    void Show(int entry)
    {
        currentStateName = animStateNames[entry];
        if (currentStateName == "")
            foreach (var sound in sounds) sound.Stop();
        animator.Live()?.Play(currentStateName == "" ? AtRest : currentStateName);
        if (entry < sounds.Length) sounds[entry].Play();
    }

    void Rest()
    {
        isBusy = true;
        CallLater(nameof(Enable), disableTime);
    }

    void Enable() => isBusy = false;

    /// <summary>For the events of clips: nobody can touch it from one of them to the next.</summary>
    void SetBoxCollider()
    {
        if (untouchable.Busy) untouchable.Release();
        else untouchable.Take(Object.First<BoxCollider>());
    }
}
