namespace Wrenfold.Core;

/// <summary>
/// The page for parents, behind a small sum: the language, and how loud music and sounds are. It holds in every place of the town,
/// and so does the button that lets the world begin anew.
/// </summary>
public sealed class WFSettings : Behaviour
{
    const string Language = "language", Music = "music", Effects = "sounds";

    /// <summary>How loud each step is. The ear hears them as even.</summary>
    static readonly float[] volumes = [0, 0.1f, 0.25f, 0.5f, 0.75f, 1];

    public WFInterfaceButton? gear;
    public UIScreen? page;
    public UIClickable? closeButton;

    /// <summary>Whether the world shall really begin anew; then whether it can.</summary>
    public UIScreen? question;
    public UIClickable? anewButton, yesButton, noButton;
    public UIPopUpMessage? failure;

    /// <summary>Each drives the element that shows its value.</summary>
    public WFValuesEnumerator? languages, musicSteps, soundSteps;
    List<LanguageObject> tables = [];

    protected override void Started()
    {
        gear!.pointerClick += () => UIMathBoard.AskParent(Show);
        closeButton!.OnClick += page!.Hide;
        anewButton!.OnClick += Ask;
        noButton!.OnClick += question!.Hide;
        yesButton!.OnClick += BeginAnew;
        languages!.indexChanged += ChooseLanguage;
        Connect(musicSteps!, Music, WFSoundManager.Instance?.music);
        Connect(soundSteps!, Effects, WFSoundManager.Instance?.effects);
        page.Hide();
    }

    public void Show()
    {
        tables = [.. TranslationManager.ReadTables().OrderBy(static table => table.languageName)];
        page!.Show();
        languages!.index = Math.Max(0, tables.FindIndex(static table => table.GetLanguage() == TranslationManager.Language));
        languages.Lenght = (uint)tables.Count;
    }

    void Ask()
    {
        Input.IgnoreSecondTap();
        page!.Hide();
        question!.Show();
    }

    void BeginAnew()
    {
        question!.Hide();
        if (WFGameManager.Instance?.ResetGame() != true) failure!.Show();
        Input.IgnoreSecondTap();
    }

    /// <summary>Nothing of it stays open over the game.</summary>
    protected override void Frame()
    {
        HideIfLeft(page!);
        HideIfLeft(question!);
    }

    static void HideIfLeft(UIScreen screen)
    {
        if (screen.Active && Interface.IsBeside(screen.Object)) screen.Hide();
    }

    void ChooseLanguage(int index, Element? label)
    {
        var table = tables[index];
        if (label is LabelElement text) text.Text = table.GetData("own-name") ?? table.languageName;
        if (TranslationManager.Language == table.GetLanguage()) return;
        Preferences.SetForAll(Language, table.languageName);
        TranslationManager.Initializer();
        foreach (var shown in Scenes.All<ITranslated>(inactiveToo: true)) shown.Translate();
    }

    static void Connect(WFValuesEnumerator steps, string key, SoundGroup? group)
    {
        steps.indexChanged += (index, bar) =>
        {
            if (bar is PictureElement picture) picture.Filled = index / (volumes.Length - 1f);
            if (group != null) group.Volume = volumes[index];
            if (index != Chosen()) Preferences.SetForAll(key, index);
        };
        steps.index = Chosen();
        steps.Lenght = (uint)volumes.Length;

        int Chosen() => Preferences.Int(key, volumes.Length - 1);
    }
}
