namespace Wrenfold.Harness;

/// <summary>A fitting room: a copy of somebody stands before the camera and wears a copy of anything. The real ones are left alone.</summary>
public abstract class AutoTestFitting : Behaviour
{
    /// <summary>Far behind the rooms for the first frame, far in front from then on.</summary>
    const int Behind = -30000, InFront = 32000;

    const float SmallPicture = 90;

    public LabelElement? title;
    public LayoutRect? parent;

    /// <summary>Keeps the row of what is worn in sight.</summary>
    public ScrollRectEnsureVisible? view;
    public ButtonElement? template;
    public ToggleElement[] tglFilters = [];
    public ChoiceElement? ddnFilters;

    /// <summary>The previous and the next thing.</summary>
    public ButtonElement[] btnItems = [];

    /// <summary>The previous and the next one, to stand and to sit.</summary>
    public ButtonElement[] btnPersons = [];
    public ChoiceElement? ddnPersons;

    /// <summary>To begin and to stop.</summary>
    public ButtonElement[] btnSlideshow = [];
    public ChoiceElement? ddnSlideShow0, ddnSlideShow1;
    public SliderElement? sldSlideshow;
    public SceneObject? playingSlideshowObject;
    public string personName = "___ AUTOTEST PERSON ___", itemName = "___ AUTOTEST ITEM ___";

    protected readonly List<WFDraggableObject> items = [];
    protected readonly List<SpriteDisplay?> renderers = [];
    protected readonly List<WFBehaviour> people = [];
    protected int person, item;
    protected string type = "";
    protected SceneObject? personObject;
    protected bool playing;

    /// <summary>Whom the copy is made of. Chosen again, they keep on what they have tried on.</summary>
    SceneObject? original;

    /// <summary>Whether the living are listed, or the dolls of shops.</summary>
    protected bool isCharacter = true;

    /// <summary>Everything of a kind with its picture.</summary>
    protected abstract IEnumerable<(WFDraggableObject? Item, SpriteDisplay? Picture)> FindItems(string eqtype);

    protected abstract IEnumerable<WFBehaviour> FindPeople();

    protected abstract bool ShowsDolls(int filter);

    /// <summary>Where a thing of this kind is worn; places that it covers as well are emptied.</summary>
    protected abstract WFSocket? PlaceFor(string eqtype);

    protected abstract Creature? Current { get; }

    /// <summary>Takes note of the new copy.</summary>
    protected abstract void Dressed(SceneObject copy);

    protected override void Started()
    {
        foreach (var toggle in tglFilters) toggle.Switched += FilterBool;
        ddnFilters!.Chose += FilterInt;
        btnItems[0].Clicked += () => AdvanceItem(-1);
        btnItems[1].Clicked += () => AdvanceItem(1);
        btnPersons[0].Clicked += () => AdvancePerson(-1);
        btnPersons[1].Clicked += () => AdvancePerson(1);
        btnPersons[2].Clicked += () => StateCharacters(CharState.Standing);
        btnPersons[3].Clicked += () => StateCharacters(CharState.Sitting);
        ddnPersons!.Chose += SpawnPerson;
        btnSlideshow[0].Clicked += () => SlideShow(true);
        btnSlideshow[1].Clicked += () => SlideShow(false);
    }

    protected override void SwitchedOn()
    {
        // The view may have moved on.
        original = null;
        ShowPlaying(false);
    }

    public void FilterBool(bool value) => LoadCharacters();

    public void FilterInt(int value) => LoadCharacters();

    /// <summary>All of a kind in every scene, by name, without what the copy wears.</summary>
    protected List<T> GetSortedComponentList<T>() where T : Component
    {
        var found = WFUtilities.FindAllComponentsOfType<T>();
        found.RemoveAll(one => personObject.Live() is { } copy && one.Transform.IsWithin(copy.Transform));
        found.Sort(static (a, b) => string.Compare(a.Name, b.Name, StringComparison.CurrentCulture));
        return found;
    }

    public virtual void LoadItems(string eqtype)
    {
        type = eqtype;
        items.Clear();
        renderers.Clear();
        foreach (var (found, picture) in FindItems(eqtype))
        {
            if (found.Live() is not { } thing || thing.Name == itemName) continue;
            items.Add(thing);
            renderers.Add(picture.Live());
        }
        StopAll();
        ShowPlaying(false);
        Run(DisplayItemList());
        SelectItem(item);
        LoadCharacters();
    }

    public void LoadCharacters()
    {
        isCharacter = !ShowsDolls(ddnFilters!.Chosen);
        people.Clear();
        people.AddRange(FindPeople().Where(one => one.Name != personName));
        ddnPersons!.Fill(people.Select(static one => one.Name));
        SelectPerson(person);
        btnPersons[2].Usable = btnPersons[3].Usable = isCharacter;
        ddnSlideShow0!.Object.Active = isCharacter;
        ddnSlideShow1!.Object.Active = !isCharacter;
    }

    protected bool IsFiltered(int kind) => kind < tglFilters.Length && tglFilters[kind].Live() is not { Usable: true, Chosen: true };

    Steps DisplayItemList()
    {
        AutoTestRows.Clear(parent!);
        for (var i = 0; i < items.Count; i++)
        {
            var index = i;
            var row = AutoTestRows.Add(parent!, template!, items[i].Name, () => SelectItem(index));
            if (row.Transform.Children[0].Object.First<PictureElement>() is { } image)
            {
                image.Sprite = renderers[i].Live()?.Sprite;
                image.Color = renderers[i].Live()?.Color.Faded(1) ?? Color.White;
                image.KeepsShape = true;
                if (image.PreferredSize.Y is > 0 and < SmallPicture) image.Layout.Size = image.PreferredSize;
            }
            yield return Wait.Frame;
        }
        ShowRow();
    }

    /// <summary>The rows come one by one: that of the chosen thing may not be there yet.</summary>
    void ShowRow()
    {
        if (item < parent!.Children.Count && view.Live() is { } list) list.CenterOnItem((LayoutRect)parent.Children[item], list.animationTime);
    }

    public void SelectItem() => SelectItem(item);

    public void SelectItem(int index)
    {
        if (people.Count == 0 || items.Count == 0) return;
        SpawnItem(Round(index, items.Count));
        ShowRow();
    }

    public void AdvanceItem(int dir) => SelectItem(item + dir);

    public void SelectPerson() => SelectPerson(person);

    public void SelectPerson(int index)
    {
        if (people.Count == 0) return;
        SpawnPerson(Round(index, people.Count));
        ddnPersons!.Chosen = person;
    }

    public void AdvancePerson(int dir) => SelectPerson(person + dir);

    static int Round(int index, int count) => index >= count ? 0 : index < 0 ? count - 1 : index;

    public void SpawnPerson(int index)
    {
        person = index;
        Run(IE_SpawnPerson(people[index].Object));
    }

    Steps IE_SpawnPerson(SceneObject chosen)
    {
        if (chosen == original) yield break;
        original = chosen;
        var copy = chosen.Copy(WFCameraBounds.Instance!.WorldPosition.At(0));
        copy.Name = personName;
        copy.NeverSaved = true;
        if (copy.First<WFPhysics>() is { } physics)
        {
            physics.Simulated = false;
            if (physics.DraggableCollider is { } collider) collider.Enabled = false;
        }
        if (copy.First<SortGroup>() is { } group) (group.SortingLayer, group.SortingOrder) = (SortingLayer.Default, Behind);
        copy.Active = true;
        if (copy.First<Creature>() is { } living)
        {
            living.addToMenu = false;
            living.ChangeToStanding();
            living.DraggableObject.Physics.Simulated = false;
        }
        try
        {
            yield return Wait.Frame;
            if (copy.IsRemoved) yield break;
            if (copy.First<SortGroup>() is { } front) (front.SortingLayer, front.SortingOrder) = (SortingLayer.S_DRAGGABLE, InFront);
            personObject.Live()?.Remove();
            personObject = copy;
            // Its sockets know by now what it came with.
            Dressed(copy);
            if (copy.First<Creature>()?.DraggableObject.Physics is not { } still) yield break;
            still.Kinematic = true;
            still.Simulated = false;
        }
        finally
        {
            if (personObject != copy)
            {
                copy.Live()?.Remove();
                original = null;
            }
        }
    }

    public void SpawnItem(int index)
    {
        item = index;
        Run(IE_SpawnItem(index));
    }

    Steps IE_SpawnItem(int index)
    {
        if (personObject.Live() == null || index >= items.Count || items[index].Live() is not { } original) yield break;
        var copy = original.Object.Copy(original.WorldPosition3);
        copy.NeverSaved = true;
        copy.Active = true;
        copy.Name = itemName;
        var isWorn = false;
        try
        {
            yield return Wait.Frame;
            if (copy.IsRemoved || personObject.Live() is not { } wearer || PlaceFor(type) is not { } socket) yield break;
            EmptySocket(socket);
            var before = wearer.AllBelow<WFDraggableObject>(inactiveToo: true);
            var thing = copy.First<WFDraggableObject>()!;
            thing.Transform.Position = socket.WorldPosition3;
            isWorn = socket.Receive(thing);
            copy.First<WFEDraggableTransformer>()?.Apply(socket);
            // A costume with feet of its own drops the shoes, which would lie about in the room.
            foreach (var dropped in before)
                if (!dropped.Transform.IsWithin(wearer.Transform)) dropped.Object.Remove();
        }
        finally
        {
            // Nobody wears it: it would lie about in the room.
            if (!isWorn) copy.Live()?.Remove();
        }
    }

    public void StateCharacters(CharState state)
    {
        if (!isCharacter || Current.Live() is not { } living) return;
        if (state == CharState.Sitting) living.ChangeToSit();
        else if (state == CharState.Standing) living.ChangeToStanding();
    }

    public static void EmptySocket(WFSocket? socket)
    {
        if (socket.Live() is not { Count: > 0 } full) return;
        var held = full.DraggablesList.ToArray();
        full.DiscardAll();
        foreach (var thing in held) thing.Object.Remove();
    }

    public void SlideShow(bool play)
    {
        Stop(nameof(IE_SlideShow));
        Stop(nameof(IE_Playing));
        ShowPlaying(play);
        if (!play) return;
        Run(IE_SlideShow());
        Run(IE_Playing());
    }

    void ShowPlaying(bool play)
    {
        playing = play;
        btnSlideshow[0].Object.Active = !play;
        btnSlideshow[1].Object.Active = play;
        playingSlideshowObject!.Active = false;
    }

    Steps IE_Playing()
    {
        while (playing)
        {
            playingSlideshowObject!.Active = !playingSlideshowObject.Active;
            yield return playingSlideshowObject.Active ? 0.5f : 0.2f;
        }
    }

    Steps IE_SlideShow()
    {
        var first = item;
        for (var turn = 0; playing; turn++)
        {
            var pause = sldSlideshow!.Most - sldSlideshow.Value;
            yield return pause > 0 ? pause : Wait.Frame;
            if (!playing) yield break;
            if (!Advance(first, turn)) continue;
            yield return Wait.Frame;
            yield return Wait.Frame;
            SelectItem();
        }
    }

    /// <summary>One step of the show; true when somebody else has come, who is to be dressed.</summary>
    protected virtual bool Advance(int firstItem, int turn) => false;
}
