/*
 * Makes the rows of a list by copying a template button, and takes them away again, so that a page
 * can rebuild a list with Clear and one Add for each entry.
 */
namespace Wrenfold.Harness;

static class AutoTestRows
{
    /// <summary>Empties a list.</summary>
    internal static void Clear(LayoutRect list)
    {
        // Counts down, so that a removal cannot shift the children still to be visited.
        for (var i = list.Children.Count - 1; i >= 0; i--) list.Children[i].Object.Remove();
    }

    /// <summary>One more row, with its words.</summary>
    internal static ButtonElement Add(LayoutRect list, ButtonElement template, string text, Action click)
    {
        var row = template.Object.Copy(list.Object);
        row.Active = true;
        if (row.FirstBelow<LabelElement>(inactiveToo: true) is { } label) label.Text = text;
        var button = row.First<ButtonElement>()!;
        button.Clicked += click;
        return button;
    }
}
