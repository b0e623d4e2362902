/*
 * Shows the latest log entries and passes the drag and socket events of draggable things to the
 * writer. Both are followed only while the page is switched on. An entry goes from Note, which
 * shortens it on the thread that wrote it, through the event queue to Add, which counts repeats
 * and redraws the label.
 */
namespace Wrenfold.Harness;

/// <summary>The last lines of the log, and in them what a thing goes through while a finger moves it.</summary>
public sealed class LogPage : Behaviour
{
    /// <summary>
    /// Lines kept on the page, and characters kept of each.
    /// </summary>
    const int MostLines = 32, Longest = 64;

    public CustomScript? writer;
    public LabelElement? lines;

    /// <summary>Off, the game's own lines are left out.</summary>
    public ToggleElement? speaks;

    /// <summary>
    /// Oldest first, each with the number of times it came in a row. Only Add touches it, so it
    /// needs no lock as long as Add runs from the queue.
    /// </summary>
    readonly List<(string Text, int Times)> shown = [];

    protected override void Created() => speaks!.Switched += static isOn => WFCDebugLogDisplayer.flagWriter = isOn;

    protected override void SwitchedOn()
    {
        Log.Written += Note;
        // Follows the things that are in the list now; one that joins later is heard only after
        // the page is switched on again.
        foreach (var thing in WFDraggableObject.all)
        {
            thing.OnPointerDrag += Dragged;
            thing.OnOverSocketEnter += Entered;
            thing.OnOverSocketDrag += DraggedIn;
            thing.OnOverSocketExit += Exited;
            thing.OnOverSocketUp += LetGo;
        }
    }

    protected override void SwitchedOff()
    {
        Log.Written -= Note;
        // Taking a handler from a thing that never had it does nothing, so newcomers need no
        // check.
        foreach (var thing in WFDraggableObject.all)
        {
            thing.OnPointerDrag -= Dragged;
            thing.OnOverSocketEnter -= Entered;
            thing.OnOverSocketDrag -= DraggedIn;
            thing.OnOverSocketExit -= Exited;
            thing.OnOverSocketUp -= LetGo;
        }
    }

    /// <summary>Other threads write as well.</summary>
    void Note(LogEntry entry)
    {
        // Line breaks go, so that an entry takes one line and MostLines holds for the label.
        var text = entry.Text.ReplaceLineEndings(" ");
        if (text.Length > Longest) text = text[..Longest];
        EventProcessor.instance!.QueueEvent(() => Add(text));
    }

    void Add(string text)
    {
        // A finger drags in every frame.
        if (shown.Count > 0 && shown[^1].Text == text) shown[^1] = (text, shown[^1].Times + 1);
        else shown.Add((text, 1));
        // Each call adds at most one line, so removing one is enough: the 33rd pushes out the
        // oldest. A repeat only raises the count.
        if (shown.Count > MostLines) shown.RemoveAt(0);
        lines!.Text = string.Join('\n', shown.Select(static line => line.Times > 1 ? $"{line.Text}  x {line.Times}" : line.Text));
    }

    void Dragged(object sender, Vector2 position) => writer!.HandleDrag();
    void Entered(object sender, WFSocket socket) => writer!.HandleSocketEnter(socket);
    void DraggedIn(object sender, WFSocket socket) => writer!.HandleSocketDrag(socket);
    void Exited(object sender, WFSocket socket) => writer!.HandleSocketExit(socket);
    void LetGo(object sender, WFSocket socket) => writer!.HandleSocketUp(socket);
}
