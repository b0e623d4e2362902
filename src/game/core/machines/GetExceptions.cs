/*
 * Groups the linked variables by value and, at the first group of the wanted size, stores its
 * value and sends the event. It does so once on entering, or also on each update if everyFrame
 * keeps it from finishing.
 */
namespace Wrenfold.Core;

/// <summary>Finds the value that occurs a certain number of times among several, such as the odd one out.</summary>
public sealed class GetExceptions : MachineAction
{
    public WholeVariable?[] intVariables = [];
    [SentEvent] public string groupEvent = "";
    public WholeVariable? storedValue;
    public int searchCount;
    public WholeVariable? searchValue;
    public bool everyFrame;

    protected override void Entered()
    {
        Compare();
        if (!everyFrame) Finish();
    }

    protected override void Updated() => Compare();

    void Compare()
    {
        var wanted = Linked(searchValue)?.Value;
        // Groups come in order of first appearance: for 2, 5, 5, 7 and a searchCount of 1, the
        // answer is 2, unless searchValue asks for 7.
        foreach (var group in intVariables.Select(Linked).OfType<WholeVariable>().GroupBy(variable => variable.Value))
        {
            var count = group.Count();
            Log.Info($"{group.Key}");
            Log.Info($"{count}");
            if (count != searchCount || wanted != null && wanted != group.Key) continue;
            if (Linked(storedValue) is { } stored) stored.Value = group.Key;
            Machine.Send(groupEvent);
            return;
        }
    }
}
