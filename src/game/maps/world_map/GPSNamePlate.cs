namespace Wrenfold.Custom;

/// <summary>Lies behind a name and is as wide as that, in every language.</summary>
public sealed class GPSNamePlate : Behaviour
{
    const float Margin = 0.35f;

    WorldText? name;
    SpriteDisplay? plate;
    string? fitted;

    protected override void Started() => (name, plate) = (Object.FirstAbove<WorldText>(), Object.First<SpriteDisplay>());

    protected override void Frame()
    {
        if (name.Live() is not { } text || ReferenceEquals(text.Text, fitted) || plate.Live() is not { Sprite: { } picture } display) return;
        fitted = text.Text;
        display.Size = new(text.Bounds.Size.X + Margin, picture.Local.Height);
    }
}
