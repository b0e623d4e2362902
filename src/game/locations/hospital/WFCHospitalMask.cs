namespace Wrenfold.Custom.Hospital;

/// <summary>The oxygen mask of a ward or an ambulance.</summary>
public sealed class WFCHospitalMask : OxygenHose
{
    /// <summary>The hose is drawn also while nobody is in its room.</summary>
    public bool alwaysUpdate;
    public Color color = Color.White;

    /// <summary>The hose is hidden while another room shows.</summary>
    public bool checkRoom = true;

    protected override bool DrawsUnseen => alwaysUpdate;

    protected override void Dress(LineDisplay line)
    {
        base.Dress(line);
        (line.StartColor, line.EndColor) = (color, color);
    }

    protected override void ShowRoom(bool shows)
    {
        if (checkRoom && Line.Live() is { } line) line.Object.Active = shows;
    }
}
