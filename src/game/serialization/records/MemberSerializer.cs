using System.Buffers.Binary;

namespace Wrenfold.Core;

/// <summary>One member of a record: its lasting number, and the numbers that it went by in older files.</summary>
public sealed record SavedMember(int Key, MemberWriter Writer, params int[] FormerKeys)
{
    /// <summary>Other apps do not know it. It stands only in records that need it.</summary>
    public bool IsOwn { get; init; }
}

/// <summary>
/// Writes the members of an object behind a table of their numbers and kinds. A reader with another table finds those
/// that it knows, passes over the others and leaves alone what was not stored.
/// </summary>
public sealed class MemberSerializer
{
    const int EntrySize = sizeof(int) + 1;

    /// <summary>The head of a record, and what writes and reads each of its members. Nothing reads a member that is passed over.</summary>
    sealed record Layout(byte[] Head, MemberWriter?[] Writers)
    {
        /// <summary>Members that the class has got since.</summary>
        public MemberWriter[] Missing { get; init; } = [];
    }

    readonly SavedMember[] members;
    readonly Predicate<object>? needsOwn;
    readonly Layout whole, common;

    /// <summary>Records of one kind mostly look alike, wherever they come from.</summary>
    Layout last;

    /// <param name="needsOwn">Whether a record needs the members that are our own.</param>
    public MemberSerializer(List<SavedMember> from, Predicate<object>? needsOwn = null)
    {
        (members, this.needsOwn) = ([.. from], needsOwn);
        Array.Sort(members, static (a, b) => a.Key.CompareTo(b.Key));
        if (members.Length > byte.MaxValue) throw new ArgumentException("To many fields!");
        for (var i = 1; i < members.Length; i++)
            if (members[i].Key == members[i - 1].Key) throw new ArgumentException("Hash already added!");
        whole = last = LayoutOf(members);
        common = needsOwn == null ? whole : LayoutOf(Array.FindAll(members, static member => !member.IsOwn));
    }

    static Layout LayoutOf(SavedMember[] members)
    {
        var head = new byte[1 + members.Length * EntrySize];
        head[0] = (byte)members.Length;
        for (var i = 0; i < members.Length; i++)
        {
            BinaryPrimitives.WriteInt32LittleEndian(head.AsSpan(1 + i * EntrySize), members[i].Key);
            head[(i + 1) * EntrySize] = (byte)members[i].Writer.DataType;
        }
        return new(head, Array.ConvertAll(members, static member => member.Writer));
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
            if (!kept.TryAdd(hash, member)) throw new ArgumentException($"Field hash collision! {Source(kept[hash])}-{Show(kept[hash])} and {Source(member)}- {Show(member)}");
            members.Add(new(hash, type.ForMember(member), Array.ConvertAll(member.FormerNames, static name => TextHash.Of(name))));
        }
        return new(members);

        Type Source(Member member)
        {
            var source = info;
            while (source.Parent is { } above && above.Members.Contains(member)) source = above;
            return source.Type;
        }

        static string Show(Member member) => $"{member.Type} {member.Name}";
    }

    public void Write(object owner, SerializerOutput output)
    {
        var (head, writers) = needsOwn?.Invoke(owner) == true ? whole : common;
        output.WriteBytes(head);
        foreach (var writer in writers) writer!.Write(owner, output);
    }

    public void Read(object owner, SerializerInput input)
    {
        var count = input.ReadByte();
        var table = input.Next(count * EntrySize);
        if (!table.SequenceEqual(last.Head.AsSpan(1))) last = Match(table);
        var (head, writers) = last;
        foreach (var missing in last.Missing) input.Gaps?.Add(owner, missing);
        for (var i = 0; i < writers.Length; i++)
        {
            if (writers[i] is { } writer)
            {
                var lost = input.LostReferences;
                writer.Read(owner, input);
                if (input.LostReferences == lost) continue;
                input.Gaps?.Add(owner, writer);
                input.LostReferences = lost;
            }
            else DataTypesDatabase.SkipData((DataType)head[(i + 1) * EntrySize], input);
        }
    }

    Layout Match(ReadOnlySpan<byte> table)
    {
        var writers = new MemberWriter?[table.Length / EntrySize];
        for (var i = 0; i < writers.Length; i++)
            writers[i] = Find(BinaryPrimitives.ReadInt32LittleEndian(table[(i * EntrySize)..]), (DataType)table[i * EntrySize + sizeof(int)]);
        return new([(byte)writers.Length, .. table], writers) { Missing = [.. members.Where(static member => !member.IsOwn).Select(static member => member.Writer).Except(writers)!] };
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
