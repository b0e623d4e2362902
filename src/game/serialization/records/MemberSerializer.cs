using System.Buffers.Binary;

namespace Wrenfold;

/// <summary>One member of a record: its lasting number, and the numbers that it went by in older files.</summary>
public sealed record SavedMember(int Key, MemberWriter Writer, params int[] FormerKeys);

/// <summary>
/// Writes the members of an object behind a table of their numbers and kinds. A reader with another table finds those
/// that it knows, passes over the others and leaves alone what was not stored.
/// </summary>
public sealed class MemberSerializer
{
    const int EntrySize = sizeof(int) + 1;

    readonly SavedMember[] members;
    readonly byte[] header;

    public MemberSerializer(params List<SavedMember> from)
    {
        members = [.. from];
        Array.Sort(members, static (a, b) => a.Key.CompareTo(b.Key));
        if (members.Length > byte.MaxValue) throw new ArgumentException("To many fields!");
        header = new byte[1 + members.Length * EntrySize];
        header[0] = (byte)members.Length;
        for (var i = 0; i < members.Length; i++)
        {
            if (i > 0 && members[i].Key == members[i - 1].Key) throw new ArgumentException("Hash already added!");
            BinaryPrimitives.WriteInt32LittleEndian(header.AsSpan(1 + i * EntrySize), members[i].Key);
            header[(i + 1) * EntrySize] = (byte)members[i].Writer.DataType;
        }
    }

    /// <summary>The members that a class of the table wants kept, by the hashes of their names.</summary>
    public static MemberSerializer Of(ClassInfo info, USerializer serializer)
    {
        var kept = new Dictionary<int, Member>();
        var members = new List<SavedMember>();
        foreach (var member in info.Members)
        {
            if ((member.Use & MemberUse.Saved) == 0 || serializer.TryGetDataSerializer(member.Type) is not { } type) continue;
            var hash = TextHash.Of(member.Name);
            if (!kept.TryAdd(hash, member)) throw new ArgumentException($"Field hash collision! {info.Name}-{kept[hash].Name} and {info.Name}- {member.Name}");
            members.Add(new(hash, type.ForMember(member), Array.ConvertAll(member.FormerNames, static name => TextHash.Of(name))));
        }
        return new(members);
    }

    public void Write(object owner, SerializerOutput output)
    {
        output.WriteBytes(header);
        foreach (var member in members) member.Writer.Write(owner, output);
    }

    public void Read(object owner, SerializerInput input)
    {
        var count = input.ReadByte();
        var stored = input.Next(count * EntrySize);
        if (stored.SequenceEqual(header.AsSpan(1)))
        {
            foreach (var member in members) member.Writer.Read(owner, input);
            return;
        }

        Span<byte> table = stackalloc byte[byte.MaxValue * EntrySize];
        stored.CopyTo(table);
        for (var at = 0; at < count * EntrySize; at += EntrySize)
        {
            var type = (DataType)table[at + sizeof(int)];
            if (Find(BinaryPrimitives.ReadInt32LittleEndian(table[at..]), type) is { } writer) writer.Read(owner, input);
            else DataTypesDatabase.SkipData(type, input);
        }
    }

    MemberWriter? Find(int key, DataType type)
    {
        foreach (var member in members)
            if (member.Key == key && member.Writer.DataType == type) return member.Writer;
        foreach (var member in members)
            if (member.FormerKeys.Contains(key) && member.Writer.DataType == type) return member.Writer;
        return null;
    }
}
