namespace Wrenfold.Engine;

/// <summary>A picture that a shader reads besides its main one, and which part of it.</summary>
public readonly record struct TextureUse(Texture? Texture, Vector2 Offset, Vector2 Scale);

/// <summary>Values for a shader by name. Their numbers come from the names, since saves hold them.</summary>
public sealed class Properties
{
    struct Entry
    {
        internal int Number;
        internal Vector4 Value;
        internal Texture? Texture;
    }

    Entry[] entries = new Entry[4];
    int count;

    public int Count => count;

    public static int Number(string name) => TextHash.Of(name);

    public bool Has(int number) => Find(number) >= 0;

    public Vector4 Vector(int number) => Find(number) is >= 0 and var at ? entries[at].Value : default;
    public float Float(int number) => Vector(number).X;
    public Color Color(int number) => (Color)Vector(number);

    public TextureUse Texture(int number)
    {
        var at = Find(number);
        if (at < 0) return new(null, Vector2.Zero, Vector2.One);
        ref var entry = ref entries[at];
        return new(entry.Texture, new(entry.Value.X, entry.Value.Y), new(entry.Value.Z, entry.Value.W));
    }

    public void Set(int number, Vector4 value) => Slot(number).Value = value;
    public void Set(int number, float value) => Set(number, new Vector4(value, 0, 0, 0));
    public void Set(int number, Color value) => Set(number, (Vector4)value);

    public void Set(int number, Texture? texture)
    {
        if (!Has(number)) Set(number, new Vector4(0, 0, 1, 1));
        Slot(number).Texture = texture;
    }

    public void Set(int number, TextureUse use)
    {
        ref var slot = ref Slot(number);
        slot.Texture = use.Texture;
        slot.Value = new(use.Offset, use.Scale.X, use.Scale.Y);
    }

    public float Float(string name) => Float(Number(name));
    public Color Color(string name) => Color(Number(name));
    public Vector4 Vector(string name) => Vector(Number(name));
    public TextureUse Texture(string name) => Texture(Number(name));
    public void Set(string name, float value) => Set(Number(name), value);
    public void Set(string name, Color value) => Set(Number(name), value);
    public void Set(string name, Vector4 value) => Set(Number(name), value);
    public void Set(string name, Texture? value) => Set(Number(name), value);
    public void Set(string name, TextureUse value) => Set(Number(name), value);

    public void CopyFrom(Properties other)
    {
        entries = (Entry[])other.entries.Clone();
        count = other.count;
    }

    ref Entry Slot(int number)
    {
        var at = Find(number);
        if (at < 0)
        {
            if (count == entries.Length) Array.Resize(ref entries, count * 2);
            at = count++;
            entries[at] = new() { Number = number };
        }
        return ref entries[at];
    }

    int Find(int number)
    {
        for (var i = 0; i < count; i++)
            if (entries[i].Number == number) return i;
        return -1;
    }
}
