namespace Wrenfold.Core;

/// <summary>Shows one of several pictures, or the next one. A whole variable of the machine counts which.</summary>
public sealed class TurnPictures : MachineAction
{
    /// <summary>The name of the variable.</summary>
    public string By = "";

    public SceneObject?[] Pictures = [];

    /// <summary>Whether it is the turn of the next one.</summary>
    public bool Turns;

    OneShown? shown;

    protected override void Entered()
    {
        if (Machine.Find<WholeVariable>(By) is { } count)
        {
            shown ??= new(Pictures);
            shown.Index = count.Value;
            if (Turns) count.Value = shown.Next();
        }
        Finish();
    }
}
