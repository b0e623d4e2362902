namespace Wrenfold.Custom.Airport;

/// <summary>
/// Shows what has been unlocked, at most five at once, and one of them chosen. At its ends a longer row moves on and comes
/// round. What is not shown lies at the origin of the world, out of every view.
/// </summary>
sealed class UnlockBrowser
{
    const int Places = 5;
    const float Pause = 0.2f;

    readonly Func<Transform?> entries;
    readonly SceneObject[] places;
    readonly Transform frame;
    readonly Action shown;
    int first, place;

    /// <param name="entries">All there is, also what is locked; a load may bring it anew.</param>
    /// <param name="frame">Marks the chosen one.</param>
    /// <param name="shown">The choice may be another one.</param>
    /// <param name="buttons">The two arrows, and what rests as well while the row moves.</param>
    public UnlockBrowser(WFBehaviour owner, Func<Transform?> entries, SceneObject[] places, Transform frame, Action shown, params WFClickableObject?[] buttons)
    {
        (this.entries, this.places, this.frame, this.shown) = (entries, places, frame, shown);
        var pause = new WorkLock(owner);
        for (var i = 0; i < 2; i++)
        {
            var way = i == 0 ? -1 : 1;
            Taps.Hear(owner, buttons[i], () =>
            {
                pause.For(Pause, [.. buttons.Select(static button => button.Live()?.EventCollider)]);
                Move(way);
            });
        }
    }

    /// <summary>Their places among the entries, in the order in which they show.</summary>
    public int[] Unlocked { get; set; } = [];

    /// <summary>-1 for none.</summary>
    public int Chosen => Unlocked.Length == 0 ? -1 : Unlocked[SafeIndex(first + place)];

    /// <summary>None for one that content leaves empty.</summary>
    public SceneObject? ChosenEntry => Entry(Chosen) is { Object: { Active: true } entry } ? entry : null;

    public void Render()
    {
        if (entries() is not { } all) return;
        foreach (var entry in all.Children) entry.Position = Vector3.Zero;
        for (var i = 0; i < Math.Min(Unlocked.Length, Places); i++) Put(first + i, places[i].Transform.Position);
        frame.Position = places[place].Transform.Position.Flat().At(frame.Position.Z);
        shown();
    }

    void Move(int way)
    {
        if (place + way >= 0 && place + way <= Math.Min(Unlocked.Length, Places) - 1) place += way;
        else if (Unlocked.Length >= Places) first = (first + way) % Unlocked.Length;
        Render();
    }

    void Put(int index, Vector3 place)
    {
        if (Entry(Unlocked[SafeIndex(index)]) is { } entry) entry.Position = place;
    }

    Transform? Entry(int index) => entries() is { } all && index >= 0 && index < all.Children.Count ? all.Children[index] : null;

    int SafeIndex(int index) => index < 0 ? index + Unlocked.Length : index >= Unlocked.Length ? index - Unlocked.Length : index;
}
