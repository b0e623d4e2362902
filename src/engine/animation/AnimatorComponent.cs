namespace Wrenfold.Engine;

/// <summary>When an animator moves on. All but <see cref="RealTime"/> follow game time.</summary>
public enum AnimatorUpdate { Normal, Physics, RealTime }

/// <summary>The state that a layer of an animator is in.</summary>
/// <param name="Length">Seconds of one run.</param>
/// <param name="Time">In runs: 1 or more means that it has been played to its end.</param>
public readonly record struct AnimatorStatus(string Name, float Length, float Time);

/// <summary>
/// Plays the states of its content. Switched off it keeps its pose; when its object was hidden it begins anew.
/// </summary>
public class AnimatorComponent : Behaviour
{
    public AnimatorContent? Content;
    public float Speed = 1;
    public AnimatorUpdate Update;
    public bool CallsEvents = true;

    // Nothing here uses these; saved records have a place for them.
    public Vector3 RootPosition;
    public Quaternion RootRotation = Quaternion.Identity;
    public bool MovesRoot, LayersMoveCentre, LogsWarnings = true;
    public float FeetPivot, RecorderStart, RecorderStop;
    public int Culling;

    readonly Dictionary<string, float> values = [];
    AnimatorPlayer[] layers = [];
    AnimatorContent? prepared;

    /// <summary>Goes to a state: "open", or "Lid.open" for one of a certain layer. One that still runs runs on.</summary>
    public void Play(string state) => Find(state, null);

    /// <summary>Goes to a state and begins at a share of its length, whatever runs.</summary>
    public void Play(string state, float from) => Find(state, from);

    public AnimatorStatus Current(int layer = 0)
    {
        Prepare();
        return layer < layers.Length ? layers[layer].Status : new("", 0, 0);
    }

    public bool IsIn(string state, int layer = 0) => Current(layer).Name == state;

    /// <summary>The clip that a layer plays now.</summary>
    public AnimationClip? ClipNow(int layer = 0)
    {
        Prepare();
        return layer < layers.Length ? layers[layer].Clip : null;
    }

    public float Number(string name)
    {
        Prepare();
        return values.GetValueOrDefault(name);
    }

    /// <summary>Off also takes back a trigger of that name that still waits.</summary>
    public void Set(string name, bool on) => Set(name, on ? 1f : 0f);

    public void Set(string name, float value)
    {
        Prepare();
        if (values.ContainsKey(name)) values[name] = value;
        else if (layers.Length > 0 && LogsWarnings) Log.Warning($"The animator of {Object.Path} has no value \"{name}\".", this);
    }

    /// <summary>By the number that stands for the name: its <see cref="TextHash"/>.</summary>
    public void Set(int number, float value)
    {
        if (NameOf(number) is { } name) Set(name, value);
    }

    /// <summary>Opens a way once: it goes off by itself when it has led somewhere.</summary>
    public void Trigger(string name) => Set(name, 1f);

    protected internal override void SwitchedOn()
    {
        Prepare();
        Animators.Running.Join(this);
    }

    protected internal override void SwitchedOff()
    {
        Animators.Running.Leave(this);
        if (!Object.IsShown) prepared = null;
    }

    internal void Step()
    {
        Prepare();
        var seconds = (Update == AnimatorUpdate.RealTime ? Clock.Frame : Clock.FrameTime) * Speed;
        foreach (var layer in layers) layer.Step(seconds);
    }

    internal void Settle()
    {
        foreach (var layer in layers) layer.Settle();
    }

    internal bool Holds(AnimatorLink link)
    {
        foreach (var condition in link.When)
        {
            var value = values.GetValueOrDefault(condition.Value);
            var holds = condition.Is switch
            {
                Comparison.IsOn => value != 0,
                Comparison.IsOff => value == 0,
                Comparison.Above => value > condition.Than,
                Comparison.Below => value < condition.Than,
                Comparison.Equals => value == condition.Than,
                _ => value != condition.Than,
            };
            if (!holds) return false;
        }
        return true;
    }

    /// <summary>Takes back the triggers that a way has used.</summary>
    internal void Use(AnimatorLink link)
    {
        foreach (var condition in link.When)
            foreach (var value in Content!.Values)
                if (value.IsTrigger && value.Name == condition.Value) values[value.Name] = 0;
    }

    void Find(string state, float? from)
    {
        Prepare();
        foreach (var layer in layers)
        {
            if (layer.StateOf(state) is not { } found) continue;
            layer.Play(found, from);
            return;
        }
    }

    /// <summary>Begins anew with new content, or after its object was hidden.</summary>
    void Prepare()
    {
        var content = Content.Live();
        if (content == prepared) return;
        prepared = content;
        values.Clear();
        if (content == null)
        {
            layers = [];
            return;
        }
        foreach (var value in content.Values) values[value.Name] = value.Start;
        if (layers.Length != content.Layers.Length || !layers.Select(layer => layer.Layer).SequenceEqual(content.Layers))
            layers = [.. content.Layers.Select(layer => new AnimatorPlayer(this, layer))];
        foreach (var layer in layers) layer.Restart();
    }

    string? NameOf(int number)
    {
        Prepare();
        foreach (var name in values.Keys)
            if (TextHash.Of(name) == number) return name;
        return null;
    }
}
