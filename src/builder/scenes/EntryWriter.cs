using System.Text;
using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>Writes one entry of a content pack in the form that the engine's reader takes, and gathers its tables meanwhile.</summary>
sealed class EntryWriter
{
    readonly MemoryStream body = new();
    // Each table in the order in which its rows were first asked for.
    readonly OrderedDictionary<string, bool> texts = [];
    readonly OrderedDictionary<ClassInfo, OrderedDictionary<Member, bool>> classes = [];
    readonly OrderedDictionary<(Type Type, string Name), bool> assets = [];

    /// <summary>Where its classes come from.</summary>
    public IEnumerable<string> Assemblies => classes.Keys.Select(info => info.Type.Assembly.GetName().Name!).Distinct();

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
        texts.TryAdd(text, true, out var number);
        return number;
    }

    /// <summary>The number of a class in the table.</summary>
    public int Number(ClassInfo info)
    {
        var number = classes.IndexOf(info);
        if (number >= 0) return number;
        classes.Add(info, []);
        return classes.Count - 1;
    }

    public void Member(ClassInfo info, Member member)
    {
        classes.GetAt(Number(info)).Value.TryAdd(member, true, out var number);
        Int(number);
    }

    public void Asset(ReferenceKind kind, Type type, string name)
    {
        assets.TryAdd((type, name), true, out var number);
        Byte((int)kind);
        Int(number);
    }

    public byte[] ToArray()
    {
        var tables = new MemoryStream();
        Int(tables, classes.Count);
        foreach (var (info, members) in classes)
        {
            Int(tables, Number(info.Type.FullName!));
            Int(tables, members.Count);
            foreach (var member in members.Keys)
            {
                Int(tables, Number(member.Name));
                Int(tables, Number(member.Type.Name));
            }
        }
        Int(tables, assets.Count);
        foreach (var (type, name) in assets.Keys)
        {
            Int(tables, Number(type.FullName!));
            Int(tables, Number(name));
        }

        // The texts are complete only now, but the reader needs them first.
        var all = new MemoryStream();
        Int(all, texts.Count);
        foreach (var text in texts.Keys)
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
