namespace Wrenfold.Core;

/// <summary>
/// What a thing does about saves: it comes to rest before one, plays on after it, and shows its stored state after a load.
/// Join in <see cref="Behaviour.Started"/>; joining again changes nothing, and whoever is removed has left.
/// <code>SaveCare.Of(this).Settle(StopSwinging).Resume(Swing).Refresh(_ => ShowLevel());</code>
/// </summary>
public sealed class SaveCare
{
    const int Few = 64;

    static readonly Dictionary<Behaviour, SaveCare> cares = [];
    static readonly List<SaveCare> inOrder = [];
    static int nextSweep = Few;

    readonly Behaviour owner;
    readonly List<Action> settles = [], resumes = [];
    readonly List<Refreshing> refreshes = [];

    static SaveCare() => World.Ended += static () =>
    {
        cares.Clear();
        inOrder.Clear();
        nextSweep = Few;
    };

    SaveCare(Behaviour owner) => this.owner = owner;

    public static SaveCare Of(Behaviour owner)
    {
        if (cares.TryGetValue(owner, out var known)) return known;
        if (cares.Count >= nextSweep) Sweep();
        var care = cares[owner] = new(owner);
        inOrder.Add(care);
        return care;
    }

    /// <summary>Before a save: ends at once what moves, in a state that may stay for good.</summary>
    public SaveCare Settle(Action step)
    {
        if (!settles.Contains(step)) settles.Add(step);
        return this;
    }

    /// <summary>After the save, when play goes on.</summary>
    public SaveCare Resume(Action step)
    {
        if (!resumes.Contains(step)) resumes.Add(step);
        return this;
    }

    /// <summary>
    /// Now, and after each load: shows the stored state, and starts nothing that runs already. The step is told whether the
    /// thing is new in the scene; it lives on when the app only comes back from the background.
    /// </summary>
    /// <param name="delay">Seconds to wait, for what others have to do first.</param>
    public SaveCare Refresh(Action<bool> step, float delay = 0)
    {
        if (refreshes.Exists(known => known.Step == step)) return this;
        var refresh = new Refreshing(owner, step, delay);
        refreshes.Add(refresh);
        refresh.Begin(isNew: true);
        return this;
    }

    internal static void BeforeSave() => ForEach(static care => care.settles.ForEach(care.Guard));

    internal static void AfterSave() => ForEach(static care => care.resumes.ForEach(care.Guard));

    internal static void AfterLoad() => ForEach(static care => care.refreshes.ForEach(static refresh => refresh.Begin(isNew: false)));

    static void ForEach(Action<SaveCare> call)
    {
        Sweep();
        // A step may make things that join.
        foreach (var care in inOrder.ToArray())
            if (care.owner.Live() != null) call(care);
    }

    static void Sweep()
    {
        inOrder.RemoveAll(static care => care.owner.IsRemoved && cares.Remove(care.owner));
        nextSweep = Math.Max(Few, 2 * inOrder.Count);
    }

    void Guard(Action step) => WFSharing.Guard(step, owner);

    sealed class Refreshing(Behaviour owner, Action<bool> step, float delay)
    {
        Routine? run;
        bool isNew;

        public Action<bool> Step => step;

        public void Begin(bool isNew)
        {
            // One that still waits begins to wait anew, and has not forgotten that the thing is new.
            this.isNew = isNew || this.isNew && run is { HasEnded: false };
            run?.Stop();
            if (delay > 0) run = WFGameManager.Instance?.Run(Wait());
            else Show();
        }

        Steps Wait()
        {
            yield return delay;
            Show();
        }

        void Show()
        {
            if (owner.Live() != null) WFSharing.Guard(() => step(isNew), owner);
        }
    }
}
