namespace Wrenfold.Custom.Airport;

/// <summary>
/// Hands out money for a press, and takes it back for phones under glass: for one, two or three notes. Its boards show the
/// rates of today.
/// </summary>
public sealed class WFCAirportMoneyExchange : WFBehaviour, ITranslated
{
    const float BlinkTime = 0.5f, NearlyOver = 0.9f, ScrollSpeed = 0.5f;

    /// <summary>Behind a shut door no animation comes to its end.</summary>
    const float LongestShow = 3;

    public WFCMallSoundManager? giveMoneySound, getMoneyBackSound;
    public Color offColor, onColor;
    public SpriteDisplay? number1, number2, number3;
    public WorldText? eu, us, gb, japan;
    public SceneObject? glass1, glass2, glass3;
    public WFSocket? trashSocket;
    public AnimatorComponent? animator;
    public WFClickableObject? moneySpawner, clickToMoney;
    public WFEInstantiateParticleSystem? poofParticle, poofBack;

    /// <summary>In the world.</summary>
    public Vector2 moneySpawnHere, moneyGiveBackHere;

    /// <summary>Where the glasses are open, and where they are shut.</summary>
    public Vector3 moveToGlass1, moveToGlass2, moveToGlass3, moveBackToGlass1, moveBackToGlass2, moveBackToGlass3;
    public WFClickSpawner? glassSpawner1, glassSpawner2, glassSpawner3;

    /// <summary>When one line has come so far, the other one follows it from there.</summary>
    public float xPosToStartSecondScroll;
    public Vector3 tpTo;
    public WorldText? scrollingText1, scrollingText2;
    public string translationKey = "";

    readonly OneRun dispensing, blinking;
    readonly WorkLock busy;
    Showcase[] cases = [];

    /// <summary>The finger lets go of it when it vanishes, and so it comes a second time.</summary>
    WFDraggableObject? swallowed;
    int moneyCount;

    /// <summary>Where a note is still to come out.</summary>
    Vector2? due;

    public WFCAirportMoneyExchange() => (dispensing, blinking, busy) = (new(this), new(this), new(this));

    sealed record Showcase(int Price, SceneObject Glass, SpriteDisplay Digit, WFClickSpawner Phones, Vector2 Open, Vector2 Shut);

    protected override void Started()
    {
        cases =
        [
            new(1, glass1!, number1!, glassSpawner1!, moveToGlass1.Flat(), moveBackToGlass1.Flat()),
            new(2, glass2!, number2!, glassSpawner2!, moveToGlass2.Flat(), moveBackToGlass2.Flat()),
            new(3, glass3!, number3!, glassSpawner3!, moveToGlass3.Flat(), moveBackToGlass3.Flat()),
        ];
        foreach (var one in cases)
        {
            one.Glass.Transform.LocalPosition = one.Shut.At(one.Glass.Transform.LocalPosition.Z);
            Offer(one, false);
            Taps.Hear(this, one.Glass.First<WFClickableObject>(), () => Open(one));
            HandOut.Of(this, one.Phones)?.OnOut(_ => Shut(one));
        }
        Price(0);
        Taps.Hear(this, clickToMoney, ClickToMoneyClick);
        Sockets.HearOver(this, trashSocket, enter: (_, item, _) => DraggableEntered(item));
        SaveCare.Of(this).Settle(() =>
        {
            dispensing.Stop();
            Deliver();
        });
        ShowRates();
        Translate();
        Run(ScrollTheText());
    }

    void ShowRates()
    {
        (eu!.Text, us!.Text, gb!.Text, japan!.Text) = (Rate(20), Rate(25), Rate(18), Rate(60));

        static string Rate(int least) => Chance.Int(least, least + 10).ToString();
    }

    public void Translate()
    {
        if (TranslationManager.GetDataFromKey(translationKey, out var translation)) scrollingText1!.Text = scrollingText2!.Text = "Lanterby - " + translation;
    }

    void ClickToMoneyClick()
    {
        if (busy.Busy) return;
        giveMoneySound.Live()?.Play(0);
        dispensing.Start(Dispense("Spawn", poofParticle, moneySpawnHere));
    }

    /// <summary>The machine moves first, then the note is there.</summary>
    Steps Dispense(string state, WFEInstantiateParticleSystem? poof, Vector2 place)
    {
        due = place;
        busy.Take(clickToMoney.Live()?.EventCollider);
        try
        {
            animator!.Trigger(state);
            for (var since = Clock.Now; (!animator.IsIn(state) || animator.Current().Time < NearlyOver) && Clock.Now - since < LongestShow;) yield return Wait.Frame;
            poof.Live()?.Play();
            Deliver();
        }
        finally
        {
            busy.Release();
        }
    }

    void Deliver()
    {
        if (due is not { } place) return;
        due = null;
        var spawner = moneySpawner!.Object.First<WFClickSpawner>()!;
        if (spawner.GenerateItem(place) && spawner.SpawnedDraggable.Live() is { } money) money.WorldPosition = place;
    }

    void DraggableEntered(WFDraggableObject item)
    {
        if (item == swallowed || !item.Name.Contains("money") && !item.Name.Contains("Money")) return;
        swallowed = item;
        item.WorldPosition = trashSocket!.WorldPosition;
        animator!.Trigger("Unspawn");
        item.DestroyMe();
        swallowed = null;
        getMoneyBackSound.Live()?.Play(0);
        if (moneyCount < cases.Length) Price(moneyCount + 1);
        else dispensing.Start(Dispense("GiveBack", poofBack, moneyGiveBackHere), WhileRunning.Queue);
    }

    /// <summary>What has been paid opens the case of just that price.</summary>
    void Price(int paid)
    {
        moneyCount = paid;
        blinking.Stop();
        foreach (var one in cases)
        {
            one.Digit.Color = offColor;
            if (one.Glass.First<BoxCollider>() is { } touched) touched.Enabled = one.Price == paid;
            if (one.Price == paid) blinking.Start(StartBlinking(one.Digit));
        }
    }

    Steps StartBlinking(SpriteDisplay digit)
    {
        for (var lit = true; ; lit = !lit)
        {
            digit.Color = lit ? onColor : offColor;
            yield return BlinkTime;
        }
    }

    void Open(Showcase one)
    {
        // A raised glass has nothing more to sell until its phone is taken.
        if (moneyCount != one.Price || one.Phones.Object.First<BoxCollider>() is { Enabled: true }) return;
        Price(0);
        Offer(one, true);
        Glide.LocalPlace(this, one.Glass, one.Open);
    }

    void Shut(Showcase one)
    {
        Offer(one, false);
        Glide.LocalPlace(this, one.Glass, one.Shut);
    }

    static void Offer(Showcase one, bool on)
    {
        if (one.Phones.Object.First<BoxCollider>() is { } touched) touched.Enabled = on;
    }

    /// <summary>Two equal lines that follow each other round.</summary>
    Steps ScrollTheText()
    {
        var (leading, following) = (scrollingText1!, scrollingText2!);
        while (true)
        {
            var step = new Vector3(ScrollSpeed * Clock.FrameTime, 0, 0);
            leading.Transform.Position -= step;
            following.Transform.Position -= step;
            if (leading.Transform.Position.X < xPosToStartSecondScroll)
            {
                following.Transform.Position = tpTo with { Z = following.Transform.Position.Z };
                (leading, following) = (following, leading);
            }
            yield return Wait.Frame;
        }
    }
}
