namespace Wrenfold.Custom;

/// <summary>
/// Shows on two screens what somebody under the scanner has, and prints a card of it. Between patients its second screen
/// shows what is good for everybody.
/// </summary>
public sealed class WFCPreschoolHealthMachine : WFBehaviour
{
    const float ShowTime = 5;

    public Sprite[] countDownFrames = [], adverts = [];

    /// <summary>Counts down and shows the result; out of sight otherwise.</summary>
    public SpriteDisplay? screen1;

    /// <summary>The result by what somebody has, the healthy one first. Each of them has a card.</summary>
    public Sprite[] conditions1 = [];
    public SpriteDisplay? screen2;
    public Sprite[] conditions2 = [];
    public SoundClip? sound;
    public RComponent rPrinter = new();

    readonly OneRun exam, advertising;
    OwnedSound? scanning;

    public WFCPreschoolHealthMachine() => (exam, advertising) = (new(this), new(this));

    public bool IsExamining => exam.IsRunning;

    protected override void Started()
    {
        scanning = new(this, sound, positional: false);
        SaveCare.Of(this).Settle(StopMachine);
    }

    /// <param name="id">The identity of who is examined.</param>
    public void StartMachine(int id)
    {
        StopAds();
        exam.Start(Examine(id));
    }

    public void StopMachine()
    {
        exam.Stop();
        StartAds();
        Show(screen1, null);
    }

    public void StartAds() => advertising.Start(ComputerScreen(), WhileRunning.Ignore);

    public void StopAds() => advertising.Stop();

    public void PlayAudio() => scanning?.Play();

    public void StopAudio() => scanning?.Stop();

    /// <summary>One picture of the count-down, before an exam.</summary>
    internal void Count(Sprite picture) => Show(screen1, picture);

    Steps Examine(int id)
    {
        var patients = WFCPreschoolPatients.Instance;
        var condition = patients?.CheckForPatient(id) ?? WFCPreschoolPatients.Unknown;
        if (condition == WFCPreschoolPatients.Unknown)
        {
            condition = Chance.Int(0, conditions1.Length);
            patients?.AddPatient(id, condition);
        }
        rPrinter.GetTarget<WFCPreschoolPrinter>()?.Spawn(condition);
        Show(screen1, conditions1[condition]);
        Show(screen2, conditions2[condition]);
        yield return ShowTime;
        StartAds();
        Show(screen1, null);
    }

    Steps ComputerScreen()
    {
        while (adverts.Length > 0)
            foreach (var advert in adverts)
            {
                Show(screen2, advert);
                yield return ShowTime;
            }
    }

    static void Show(SpriteDisplay? screen, Sprite? picture)
    {
        if (screen.Live() is not { } display) return;
        display.Enabled = picture != null;
        if (picture != null) display.Sprite = picture;
    }
}
