namespace Wrenfold.Core;

/// <summary>Writes a text of the machine on a sign.</summary>
public sealed class WriteText : MachineAction
{
    public TextVariable? Text;
    public WorldText? On;

    protected override void Entered()
    {
        if (On.Live() is { } sign) sign.Text = Linked(Text)?.Value ?? "";
        Finish();
    }
}
