/*
 * Runs a toy cash machine through three states: locked, unlocked, finish, and back to locked. Key
 * presses unlock it and then start the payout, while taps on the screen count only in between,
 * each showing the next sum. Two timed runs go alongside: a countdown that locks the machine when
 * it is left alone, and the payout itself. Lock stops both and resets stars, picture and state
 * together, so it is the one way back.
 */
namespace Wrenfold.Custom;

/// <summary>A toy cash machine. Any few presses of its keys unlock it, taps on the screen leaf through its pictures, and one more press pays out.</summary>
public sealed class WFCMallAtm : WFBehaviour
{
    public enum State { locked = 0, unlocked = 1, finish = 2 }

    /// <summary>The keys, and a star for each press.</summary>
    [Record]
    public sealed class Buttons
    {
        public WFClickableObject? clickable;
        public int clickToUnlock;

        /// <summary>Seconds after which it locks again when nobody touches it.</summary>
        public float resetDelay;
        [Unsaved] public int clickCount;
        public SpriteDisplay[] asterisk = [];

        internal void ResetClickCount()
        {
            clickCount = 0;
            foreach (var star in asterisk) star.Enabled = false;
        }

        /// <summary>True for the press that unlocks.</summary>
        internal bool Click()
        {
            // Presses beyond the last star still count. With 3 stars and clickToUnlock at 4, three
            // presses light a star each, and the fourth clears them and returns true.
            if (clickCount < asterisk.Length) asterisk[clickCount].Enabled = true;
            if (++clickCount != clickToUnlock) return false;
            ResetClickCount();
            return true;
        }
    }

    [Record]
    public sealed class Screen
    {
        public WFClickableObject? clickable;
        public Sprite? locked;
        public Sprite[] sum = [], finish = [];

        /// <summary>The sum that shows.</summary>
        public int counter;

        internal Sprite? Sum => counter < sum.Length ? sum[counter] : null;

        /// <summary>
        /// Wraps around: with 3 sums the counter goes 0, 1, 2, 0. An empty list gives 0, as a
        /// remainder by zero would throw.
        /// </summary>
        internal void Click() => counter = sum.Length > 0 ? (counter + 1) % sum.Length : 0;
    }

    [Record]
    public sealed class Sounds
    {
        public SoundClip? pin, finish;
    }

    /// <summary>Where the money comes out.</summary>
    public WFClickSpawner? spawner;

    /// <summary>What the screen shows.</summary>
    public SpriteDisplay? atm;

    [Unsaved] public State state;

    /// <summary>Seconds between the steps of paying out.</summary>
    public float animDelay = 1;
    public Buttons buttons = new();
    public Screen screen = new();
    public Sounds sounds = new();

    readonly OneRun resetClickCount, paying;

    public WFCMallAtm() => (resetClickCount, paying) = (new(this), new(this));

    protected override void Started()
    {
        Touches.Hear(this, buttons.clickable, down: KeyPressed);
        Touches.Hear(this, screen.clickable, down: ScreenTapped);
        Lock();
        SaveCare.Of(this).Settle(Lock);
    }

    void KeyPressed(object sender, Vector2 position)
    {
        // The countdown has to stop before paying begins, since its Lock would cut the payout off
        // halfway.
        resetClickCount.Stop();
        if (state == State.unlocked) Finish();
        if (state != State.locked) return;

        if (buttons.asterisk.Length > 0) SetAtm(null);
        if (buttons.Click())
        {
            SetAtm(screen.Sum);
            state = State.unlocked;
        }
        else WFSoundManager.Instance?.Play(sounds.pin);
        if (buttons.resetDelay > 0) resetClickCount.Start(ResetClickCount());
    }

    void ScreenTapped(object sender, Vector2 position)
    {
        if (state != State.unlocked) return;
        screen.Click();
        SetAtm(screen.Sum);
        resetClickCount.Start(ResetClickCount());
    }

    void SetAtm(Sprite? picture)
    {
        if (atm.Live() is { } display) display.Sprite = picture;
    }

    /// <summary>
    /// Both runs call this as their last step, because it stops the very run that calls it. The
    /// screen's counter stays, so the next unlocking shows the same sum.
    /// </summary>
    void Lock()
    {
        resetClickCount.Stop();
        paying.Stop();
        buttons.ResetClickCount();
        SetAtm(screen.locked);
        state = State.locked;
    }

    Steps ResetClickCount()
    {
        yield return buttons.resetDelay;
        Lock();
    }

    /// <summary>Pays out.</summary>
    public void Finish() => paying.Start(Anim());

    /// <summary>
    /// With a delay of 1, a spawner and two finish pictures, the item comes after 1 second, the
    /// pictures after 2 and 3, and the lock after 4.
    /// </summary>
    Steps Anim()
    {
        state = State.finish;
        WFSoundManager.Instance?.Play(sounds.finish);
        if (spawner.Live() is { } slot)
        {
            yield return animDelay;
            slot.GenerateNewItem();
        }
        foreach (var picture in screen.finish)
        {
            yield return animDelay;
            SetAtm(picture);
        }
        yield return animDelay;
        Lock();
    }
}
