namespace Wrenfold.Engine;

/// <summary>Calls a method by its name, on one component or on all of an object.</summary>
public sealed class CallAction : MachineAction
{
    public EngineObject? Target;

    /// <summary>Whom a variable of the machine holds by then is called instead.</summary>
    public ObjectVariable? TargetIn;

    [MethodName] public string Method = "";

    /// <summary>What is handed over.</summary>
    public GivenValue Value = new();

    protected internal override void Entered()
    {
        Value.CallOn(Linked(TargetIn)?.Value.Live() ?? Target.Live() ?? Machine, Method);
        Finish();
    }
}

/// <summary>Calls a method on the object and all that it hangs in, such as the frame of a picture. Nobody has to have it.</summary>
public sealed class CallUpAction : MachineAction
{
    [MethodName] public string Method = "";

    /// <summary>What is handed over.</summary>
    public GivenValue[] Values = [];

    protected internal override void Entered()
    {
        NamedCalls.CallUp(Machine.Object, Method, Array.ConvertAll(Values, static value => value.Boxed));
        Finish();
    }
}

/// <summary>Waits, so that the state finishes later.</summary>
public sealed class WaitAction : MachineAction
{
    public float Seconds = 1;

    double due;

    protected internal override void Entered() => due = Clock.Exact + Seconds;

    protected internal override void Updated()
    {
        if (Clock.Reached(due)) Finish();
    }
}

/// <summary>Shows or hides an object.</summary>
public sealed class ShowAction : MachineAction
{
    public SceneObject? Target;
    public bool Shows = true;

    protected internal override void Entered()
    {
        if (Target.Live() is { } thing) thing.Active = Shows;
        Finish();
    }
}

/// <summary>Gives a variable of the machine a value.</summary>
public sealed class SetAction : MachineAction
{
    /// <summary>The name of the variable.</summary>
    public string Target = "";

    public GivenValue Value = new();

    protected internal override void Entered()
    {
        if (Machine.Find<Variable>(Target)?.TakeValue(Value.Boxed) != true) Log.Error($"{Machine.Object.Path} has no fitting variable \"{Target}\".", Machine);
        Finish();
    }
}

/// <summary>Sends the event that a whole variable counts to: the first at 0, and none beyond the last. A switch counts as 0 or 1.</summary>
public sealed class ChooseAction : MachineAction
{
    /// <summary>The name of the variable.</summary>
    public string By = "";

    [SentEvent] public string[] Events = [];

    protected internal override void Entered()
    {
        var at = Machine.Find<Variable>(By) switch
        {
            WholeVariable whole => whole.Value,
            SwitchVariable { Value: true } => 1,
            SwitchVariable => 0,
            _ => -1,
        };
        if (at >= 0 && at < Events.Length) Machine.Send(Events[at]);
        Finish();
    }
}

/// <summary>Slides an object to a place in relation to its parent. One that is met on the way goes on from there.</summary>
public sealed class SlideAction : MachineAction
{
    public SceneObject? Target;
    public Vector2 To;

    /// <summary>Units a second.</summary>
    public float Speed = 1;

    protected internal override void Entered()
    {
        if (Target.Live() is { } thing) Glide.LocalPlace(this, thing, To, ease: Ease.InOutQuadratic, then: Finish, speed: Speed);
        else Finish();
    }

    protected internal override void Left() => Glide.Stop(this);
}
