namespace Wrenfold.Core;

/// <summary>
/// Machines ask each other for values: one that gets publishes its variables and calls all who can answer, the first
/// that sets fills them.
/// </summary>
public sealed class StateMachineVarTransfer : MachineAction
{
    public enum TransferType { Get, Set }

    static Variable[]? requestVar;

    public TransferType transferType;
    [SentEvent] public string eventName = "";
    public Variable[] vars = [];

    protected override void SetUp()
    {
        if (transferType == TransferType.Set && !Object.Has<StateMachineVarTransferCaller>()) Object.Add<StateMachineVarTransferCaller>();
    }

    protected override void Entered()
    {
        if (transferType == TransferType.Get) Get();
        else Set();
        Finish();
    }

    void Get()
    {
        requestVar = [.. vars.Select(variable => Linked(variable)!)];
        foreach (var caller in StateMachineVarTransferCaller.instances.ToArray()) caller.CallEvent(eventName);
    }

    void Set()
    {
        for (var i = 0; i < vars.Length && i < requestVar?.Length; i++) requestVar[i].Take(Linked(vars[i])!);
        requestVar = null;
    }
}
