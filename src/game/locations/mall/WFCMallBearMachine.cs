namespace Wrenfold.Custom;

/// <summary>
/// Dresses the toy bear in its socket. Two buttons step through the costumes, and a screen shows the chosen one. Where there
/// is an OK button, a bear that is taken out before it was pressed gets its old costume back.
/// </summary>
public sealed class WFCMallBearMachine : WFBehaviour
{
    /// <summary>A costume: its picture on the screen, and the one on the bear. Without a cloth the bear wears nothing.</summary>
    [Record]
    public struct Set
    {
        /// <summary>Those of all machines, since a bear may come from another one.</summary>
        static readonly HashSet<Sprite> clothes = [];

        public RObject? image;
        public Sprite? cloth;

        static Set() => World.Ended += clothes.Clear;

        public Set(RObject? image, Sprite? cloth)
        {
            (this.image, this.cloth) = (image, cloth);
            Add(cloth);
        }

        public static void Add(Sprite? cloth)
        {
            if (cloth.Live() is { } known) clothes.Add(known);
        }

        public static bool IsCloth(SpriteDisplay display) => display.Sprite is { } sprite && clothes.Contains(sprite);

        public readonly void SetActive(bool value)
        {
            if (image?.Target is { } preview) preview.Active = value;
        }

        public readonly void Attach(WFDraggableObject draggable)
        {
            foreach (var display in draggable.Object.AllBelow<SpriteDisplay>(inactiveToo: true))
                if (IsCloth(display)) display.Object.Active = display.Sprite == cloth;
        }
    }

    public RComponent rLeft = new(), rRight = new(), rOk = new();
    public WFSocket? socket;
    public WFEInstantiateParticleSystem? ips;
    public SoundClip? sound;

    /// <summary>Which of the sets is chosen.</summary>
    public int index;

    /// <summary>What the bear wears for good, and what it only tries on.</summary>
    [Stored] Sprite? originalCloth, currentCloth;
    public List<Set> set = [];

    /// <summary>Stands in the machine while no bear does.</summary>
    public RComponent dummy = new();

    /// <summary>Has an OK button.</summary>
    bool Asks => rOk.GetTarget<WFClickableObject>() != null;

    protected override void Started()
    {
        foreach (var one in set) Set.Add(one.cloth);
        Sockets.Hear(this, socket, Socket_OnReceivedObject, Socket_OnRemovedObject);
        Hear(rLeft, Left_OnPointerDown);
        Hear(rRight, Right_OnPointerDown);
        Hear(rOk, Ok_OnPointerDown);
        SaveCare.Of(this).Refresh(Init);
    }

    void Hear(RComponent button, DelegatePosition press)
    {
        if (button.ID != 0) RefWait.When(this, () => Touches.Hear(this, button.GetTarget<WFClickableObject>(), down: press), button);
    }

    /// <summary>The bear that stood in it overnight is as it was.</summary>
    void Init(bool isNew)
    {
        foreach (var one in set) one.SetActive(false);
        var bear = socket.Live()?.FirstChild;
        SetDummyActive(bear == null);
        if (bear == null) return;
        Choose(ClothOf(bear));
        ShowPreview(true);
    }

    public void AddSet(RObject? image, Sprite? cloth) => set.Add(new(image, cloth));

    static Sprite? ClothOf(WFDraggableObject bear) => bear.Object.AllBelow<SpriteDisplay>().Find(Set.IsCloth)?.Sprite;

    bool Choose(Sprite? cloth)
    {
        var found = set.FindIndex(one => one.cloth == cloth);
        if (found >= 0) index = found;
        return found >= 0;
    }

    void ShowPreview(bool on)
    {
        if (index >= 0 && index < set.Count) set[index].SetActive(on);
    }

    /// <summary>A bear without a costume gets the one that was there last.</summary>
    void Socket_OnReceivedObject(object sender, WFDraggableObject bear)
    {
        SetDummyActive(false);
        ShowPreview(false);
        originalCloth = ClothOf(bear) ?? originalCloth;
        if (Choose(originalCloth))
        {
            set[index].Attach(bear);
            currentCloth = set[index].cloth;
        }
        ShowPreview(true);
    }

    void Socket_OnRemovedObject(object sender, WFDraggableObject bear)
    {
        SetDummyActive(true);
        ShowPreview(false);
        if (!Asks) return;
        new Set(null, originalCloth).Attach(bear);
        originalCloth = null;
    }

    void Left_OnPointerDown(object sender, Vector2 position) => Step(-1);

    void Right_OnPointerDown(object sender, Vector2 position) => Step(1);

    void Step(int by)
    {
        if (socket.Live()?.FirstChild is not { } bear || set.Count == 0) return;
        ShowPreview(false);
        index = (index + by + set.Count) % set.Count;
        ShowPreview(true);
        set[index].Attach(bear);
        if (Asks) currentCloth = set[index].cloth;
        else Celebrate();
    }

    void Ok_OnPointerDown(object sender, Vector2 position)
    {
        if (socket.Live()?.FirstChild == null) return;
        originalCloth = currentCloth;
        Celebrate();
    }

    void Celebrate()
    {
        PlayParticleSystem();
        PlaySound();
    }

    public void PlayParticleSystem() => ips.Live()?.Play();

    public void PlaySound() => WFSoundManager.Instance?.Play(sound);

    public void SetDummyActive(bool value)
    {
        if (dummy.GetTarget<SpriteDisplay>() is { } figure) figure.Enabled = value;
    }
}
