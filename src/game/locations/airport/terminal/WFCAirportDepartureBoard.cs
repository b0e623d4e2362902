namespace Wrenfold.Custom.Airport;

/// <summary>Where to, when, and by which flight. At a press its flaps fold, and unfold with other flights.</summary>
public sealed class WFCAirportDepartureBoard : WFBehaviour
{
    const float FoldTime = 0.5f;
    static readonly Vector3 closeLetters = new(-90, 0, 0), openLetters = Vector3.Zero;

    public SceneObject[] objectsToRoll = [];

    /// <summary>Of each row: when it leaves, and the name of the flight.</summary>
    public WorldText[] timesText = [], namesText = [];

    /// <summary>Of the places to fly to. At least as many as there is room for.</summary>
    public Sprite[] flags = [];
    public SpriteDisplay[] flagRenderers = [];

    readonly OneRun run;
    readonly WorkLock folding;
    WFClickableObject? clickable;

    public WFCAirportDepartureBoard() => (run, folding) = (new(this), new(this));

    protected override void Started()
    {
        clickable = Object.First<WFClickableObject>();
        Taps.Hear(this, clickable, OnClicked);
        OnClicked();
    }

    void OnClicked() => run.Start(Change());

    Steps Change()
    {
        folding.Take(clickable);
        yield return Wait.Inner(CloseLetters());
        ChangeLettersVoid();
        folding.Release();
        OpenLetters();
    }

    Steps CloseLetters()
    {
        Roll(closeLetters);
        yield return FoldTime;
    }

    void OpenLetters() => Roll(openLetters);

    void Roll(Vector3 angles)
    {
        foreach (var flap in objectsToRoll) Tweens.RotateTo(flap, new() { To = angles, Time = FoldTime, Owner = this });
    }

    void ChangeLettersVoid()
    {
        ChangeFlags();
        for (var row = 0; row < timesText.Length; row++)
        {
            timesText[row].Text = $"{Chance.Int(1, 23):00}:{Chance.Int(0, 59):00}";
            var second = Chance.Int(0, 2) == 0 ? "" : Letter();
            var number = Chance.Int(0, 2) == 0 ? $"{Chance.Int(0, 100):00}" : $"{Chance.Int(0, 1000):000}";
            namesText[row].Text = $"{Letter()}{second} {number}";
        }
    }

    /// <summary>No two rows go to the same place.</summary>
    void ChangeFlags()
    {
        var mixed = flags.ToArray();
        Chance.Shuffle(mixed);
        for (var place = 0; place < flagRenderers.Length; place++) flagRenderers[place].Sprite = mixed[place];
    }

    static string Letter() => ((char)Chance.Int('A', 'Z' + 1)).ToString();
}
