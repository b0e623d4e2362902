namespace Wrenfold.Tests;

/// <summary>
/// Compares two saves of one room. The numbers that objects have while the game runs differ, and measures by a hair; the rest
/// has to be the same.
/// </summary>
static class SavedTree
{
    sealed record Record(int Number, string Kind, byte[] Data);

    /// <summary>Each landing, also the small one in the morning, damps the body and shapes what it stands on anew, and each save notes its time.</summary>
    static readonly string[] alwaysChanged = [nameof(BoxCollider), nameof(PhysicsBody), nameof(RoomEdition)];

    /// <summary>Lamps that run and waves that roll are never at the same picture, nor always on the same way.</summary>
    static readonly string[] neverStill = [nameof(WFEObjectAnimation), nameof(WFEClickObjectAnimation)];

    static readonly Dictionary<int, string> kinds = ClassTable.Names.ToDictionary(static name => SerializationDatas.HashType(name.Assembly, name.FullName), static name => name.FullName);

    internal static IEnumerable<string> Differences(byte[] one, byte[] other)
    {
        var (a, b) = (Read(one), Read(other));
        if (a.Count != b.Count)
        {
            yield return $"{a.Count} records, then {b.Count}: {string.Join(", ", Counts(a).Except(Counts(b)))} / {string.Join(", ", Counts(b).Except(Counts(a)))}";
            yield break;
        }
        var places = (Of(a), Of(b));
        for (var i = 0; i < a.Count; i++)
            if (a[i].Kind != b[i].Kind) yield return $"{a[i].Kind}, then {b[i].Kind}";
            else if (!alwaysChanged.Any(a[i].Kind.EndsWith) && FirstDifference(a[i].Data, b[i].Data, places, a[i].Kind) is >= 0 and var at) yield return $"{a[i].Kind} {i} at {at}: {Hex(a[i].Data, at)}, then {Hex(b[i].Data, at)}";
    }

    static IEnumerable<string> Counts(List<Record> records) => records.GroupBy(static record => record.Kind).Select(static same => $"{same.Count()} {same.Key}");

    static Dictionary<int, int> Of(List<Record> records) => records.Select(static (record, place) => (record.Number, place)).ToDictionary();

    static string Hex(byte[] data, int at) => Convert.ToHexString(data, Math.Max(0, at - 8), Math.Min(24, data.Length - Math.Max(0, at - 8)));

    static int FirstDifference(byte[] a, byte[] b, (Dictionary<int, int> A, Dictionary<int, int> B) places, string kind)
    {
        var (isOrder, runs) = (kind.EndsWith(nameof(SortGroup)), neverStill.Any(kind.EndsWith));
        if (a.Length != b.Length) return 0;
        for (var i = 0; i < a.Length; i++)
        {
            if (a[i] == b[i]) continue;
            var begin = Enumerable.Range(Math.Max(0, i - 3), 4).FirstOrDefault(at => at + 4 <= a.Length && (IsSameReference(at) || IsSameMeasure(at)), -1);
            if (begin < 0) return isOrder && i >= a.Length - 2 && IsSameOrder(a.Length - 2) ? -1 : i;
            i = begin + 3;
        }
        return -1;

        // Bodies that rest on each other sink in by less than this, each morning anew, and what swings is a hair further when the clock has run for long.
        bool IsSameMeasure(int at) => BitConverter.ToSingle(a, at) is var one && BitConverter.ToSingle(b, at) is var other && IsMeasure(one) && IsMeasure(other) && Math.Abs(one - other) < 0.05f;

        // Small whole numbers and switches would pass for tiny measures.
        bool IsMeasure(float value) => runs || value == 0 || float.IsNormal(value);

        // The order follows from the height, 4,000 steps to a unit, and changes with it.
        bool IsSameOrder(int at) => Math.Abs(BitConverter.ToInt16(a, at) - BitConverter.ToInt16(b, at)) < 30;

        bool IsSameReference(int at) =>
            places.A.TryGetValue(BitConverter.ToInt32(a, at), out var first) && places.B.TryGetValue(BitConverter.ToInt32(b, at), out var second) && first == second;
    }

    static List<Record> Read(byte[] tree)
    {
        var input = new SerializerInput(8192, new MemoryStream(tree));
        for (var roots = input.ReadCount(); roots > 0; roots--) input.ReadInt();
        var records = new List<Record>();
        input.BeginReadSize(out _);
        while (input.Remaining > 0)
        {
            var (number, type) = (input.ReadInt(), input.ReadInt());
            input.BeginReadSize(out var end);
            records.Add(new(number, kinds.GetValueOrDefault(type, "?"), input.ReadBytes((int)input.Remaining)));
            input.EndObject(end);
        }
        return records;
    }
}
