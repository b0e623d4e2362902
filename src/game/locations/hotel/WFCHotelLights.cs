namespace Wrenfold.Custom.Hotel;

/// <summary>A chain of lights. Each tap brings the next of its effects: dark, lit, taking turns, running.</summary>
public sealed class WFCHotelLights : WFInteractive
{
    const float TurnTime = 0.3f, RunTime = 0.1f;

    public SpriteDisplay?[] sprites = [];

    /// <summary>How many of the effects take turns.</summary>
    public int effectNum;
    public int curNum;

    LampRow lamps = null!;

    protected override void Started()
    {
        lamps = new(this, sprites);
        Show();
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (effectNum == 0) return;
        curNum = new Ring(effectNum).Next(curNum);
        Show();
    }

    void Show()
    {
        switch (curNum)
        {
            case 0 or 1: lamps.Set(curNum == 1); break;
            case 2: lamps.Alternate(TurnTime); break;
            case 3: lamps.Fill(RunTime); break;
        }
    }
}
