/*
 * Builds one button per entry of cats when started. A press switches the fitting room on and this
 * page off, then has the room load that entry; switching this page on again hides the room.
 */
namespace Wrenfold.Harness;

/// <summary>The kinds of things to wear. Each opens the fitting room with what there is of it.</summary>
public abstract class AutoTestCategories : Behaviour
{
    public string[] cats = [];
    public ButtonElement? btnTemplate;
    public LayoutRect? btnParent;

    protected abstract AutoTestFitting Tester { get; }

    protected override void Started() => ButtonList();

    protected override void SwitchedOn() => Tester.Object.Active = false;

    public void ButtonList()
    {
        AutoTestRows.Clear(btnParent!);
        for (var i = 0; i < cats.Length; i++)
        {
            // Each button needs its own copy: a captured i would be cats.Length by the time of any
            // press.
            var index = i;
            AutoTestRows.Add(btnParent!, btnTemplate!, GetTitle(i), () => ButtonPressed(index));
        }
    }

    public virtual string GetTitle(int index) => cats[index];

    public void ButtonPressed(int index)
    {
        Tester.Object.Active = true;
        Object.Active = false;
        Tester.title!.Text = GetTitle(index);
        Tester.LoadItems(cats[index]);
    }
}
