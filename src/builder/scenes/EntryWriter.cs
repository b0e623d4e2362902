using System.Text;
using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>Writes one entry of a content pack in the form that the engine's reader takes, and gathers its tables meanwhile.</summary>
sealed class EntryWriter
{
    readonly MemoryStream body = new();
    readonly List<string> texts = [];
    readonly Dictionary<string, int> textNumbers = [];
    readonly List<(ClassInfo Info, List<Member> Members)> classes = [];
    readonly List<(string Type, string Name)> assets = [];

    /// <summary>Where its classes come from.</summary>
    public IEnumerable<string> Assemblies => classes.Select(one => one.Info.Type.Assembly.GetName().Name!).Distinct();

    public void Byte(int value) => body.WriteByte((byte)value);

    public void Int(int value) => Int(body, value);

    public void Float(float value) => body.Write(BitConverter.GetBytes(value));

    public void Long(long value) => body.Write(BitConverter.GetBytes(value));

    public void Floats(params ReadOnlySpan<float> values)
    {
        foreach (var value in values) Float(value);
    }

    public void Text(string text) => Int(Number(text));

    /// <summary>The number of a text in the table.</summary>
    public int Number(string text)
    {
        if (textNumbers.TryGetValue(text, out var known)) return known;
        texts.Add(text);
        return textNumbers[text] = texts.Count - 1;
    }

    /// <summary>The number of a class in the table.</summary>
    public int Number(ClassInfo info)
    {
        var number = classes.FindIndex(one => one.Info == info);
        if (number >= 0) return number;
        classes.Add((info, []));
        return classes.Count - 1;
    }

    public void Member(ClassInfo info, Member member)
    {
        var members = classes[Number(info)].Members;
        if (!members.Contains(member)) members.Add(member);
        Int(members.IndexOf(member));
    }

    public void Asset(ReferenceKind kind, Type type, string name)
    {
        var asset = (type.FullName!, name);
        if (!assets.Contains(asset)) assets.Add(asset);
        Byte((int)kind);
        Int(assets.IndexOf(asset));
    }

    public byte[] ToArray()
    {
        var tables = new MemoryStream();
        Int(tables, classes.Count);
        foreach (var (info, members) in classes)
        {
            Int(tables, Number(info.Type.FullName!));
            Int(tables, members.Count);
            foreach (var member in members)
            {
                Int(tables, Number(member.Name));
                Int(tables, Number(member.Type.Name));
            }
        }
        Int(tables, assets.Count);
        foreach (var (type, name) in assets)
        {
            Int(tables, Number(type));
            Int(tables, Number(name));
        }

        // The texts are complete only now, but the reader needs them first.
        var all = new MemoryStream();
        Int(all, texts.Count);
        foreach (var text in texts)
        {
            var bytes = Encoding.UTF8.GetBytes(text);
            Int(all, bytes.Length);
            all.Write(bytes);
        }
        tables.WriteTo(all);
        body.WriteTo(all);
        return all.ToArray();
    }

    static void Int(MemoryStream to, int value)
    {
        var bits = (uint)(value << 1 ^ value >> 31);
        for (; bits >= 128; bits >>= 7) to.WriteByte((byte)(bits | 128));
        to.WriteByte((byte)bits);
    }
}
