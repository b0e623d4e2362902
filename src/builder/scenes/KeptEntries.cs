/*
 * Keeps built entries in one binary file between builds. Load reads them back and drops those with
 * a changed source, Find hands out what is left, and Save replaces the file with the entries of
 * the new build. Writer and Reader mirror each other step by step: files are stored as positions
 * in the shared list, and texts as numbers in a table that grows along the stream. A change to the
 * layout has to be made in both.
 */
using System.Text;

namespace Wrenfold.Builder;

/// <summary>What the last build made of each scene, template and asset. It is taken again while no file that it was made from has changed.</summary>
/// <param name="basis">What all of them build on: when it is another, or files have come or gone, none is taken again.</param>
sealed class KeptEntries(string path, string basis, List<ContentFile> files)
{
    /// <summary>
    /// Filled by Load alone; Save writes what it is given and leaves this as it is.
    /// </summary>
    readonly Dictionary<ContentFile, BuiltEntry> entries = [];

    public BuiltEntry? Find(ContentFile file) => entries.GetValueOrDefault(file);

    public void Load()
    {
        // Without a file, or with another basis or number of files, the table stays empty and Find
        // gives null for everything.
        if (!File.Exists(path)) return;
        using var reader = new Reader(File.ReadAllBytes(path), files);
        if (reader.ReadString() != basis || reader.ReadInt32() != files.Count) return;

        // Sums are compared by position, so the list must have the order it had when saved. Each
        // comparison reads one string, and the set is made at once, which takes the reader past
        // all sums before the entries begin.
        var same = files.Where(file => reader.ReadString() == file.Sum).ToHashSet();
        for (var count = reader.ReadInt32(); count > 0; count--)
        {
            // An entry has to be read even when it is then dropped, because the next one starts
            // behind it and may use texts first written in it.
            var entry = reader.Entry();
            if (entry.Sources.All(same.Contains)) entries[entry.File] = entry;
        }
    }

    public void Save(IEnumerable<BuiltEntry> built)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // Written beside the old file and moved over it only after the block has closed the
        // stream. A save that breaks off midway leaves the old file in place.
        using (var writer = new Writer(File.Create(path + ".new"), files))
        {
            writer.Write(basis);
            writer.Write(files.Count);
            foreach (var file in files) writer.Write(file.Sum);
            // A table of rooms has their limits too, which stand in other files.
            var kept = built.Where(one => one.File.Class?.Type != typeof(WFGeneralGameManager) && !one.HasMistakes).ToList();
            // The list is made first because its count precedes the entries. Those with mistakes
            // are left out, so the next build makes them again and reports their mistakes anew.
            writer.Write(kept.Count);
            foreach (var entry in kept) writer.Entry(entry);
        }
        File.Move(path + ".new", path, overwrite: true);
    }

    /// <summary>Files go by their numbers, and a text that has been written before by its own.</summary>
    sealed class Writer(Stream to, List<ContentFile> files) : BinaryWriter(new BufferedStream(to, 1 << 16), Encoding.UTF8)
    {
        /// <summary>
        /// Positions in the list, which Reader uses to index its own.
        /// </summary>
        readonly Dictionary<ContentFile, int> numbers = files.Index().ToDictionary(one => one.Item, one => one.Index);
        readonly Dictionary<string, int> texts = [];

        public void Entry(BuiltEntry entry)
        {
            // The order of these lines is the format, and Reader.Entry has to follow it exactly.
            var links = entry.Links;
            File(entry.File);
            Write7BitEncodedInt(entry.Data.Length);
            Write(entry.Data);
            List(links.Drawings, one => { Text(one.Drawing); Text(one.Atlas); Place(one.At); });
            List(links.Files, one => { File(one.File); Text(one.Atlas); });
            List(links.Inside, File);
            List(links.Seen, File);
            List(links.Tags, one => { Write(one.IsRegion); Text(one.Tag); Place(one.At); });
            List(links.Sent, Text);
            List(links.Heard, one => { Text(one.Event); Place(one.At); });
            List(links.Houses, one => { Text(one.Place); Text(one.Name); });
            List(links.Identities, one => { Write(one.Number); Text(one.Path); Text(one.Source); Place(one.At); });
            List(links.Assemblies, Text);
        }

        void List<T>(IReadOnlyCollection<T> items, Action<T> write)
        {
            Write7BitEncodedInt(items.Count);
            foreach (var item in items) write(item);
        }

        void File(ContentFile file) => Write7BitEncodedInt(numbers[file]);

        void Place(FilePlace place)
        {
            Text(place.File);
            Write7BitEncodedInt(place.Line);
            Text(place.Path);
        }

        void Text(string text)
        {
            // A new text gets the count so far as its number and is written out once. "a", "b",
            // "a" gives 0 with "a", 1 with "b", and then only 0.
            var isNew = texts.TryAdd(text, texts.Count);
            Write7BitEncodedInt(texts[text]);
            if (isNew) Write(text);
        }
    }

    /// <summary>Reads in the order in which <see cref="Writer"/> writes.</summary>
    sealed class Reader(byte[] from, List<ContentFile> files) : BinaryReader(new MemoryStream(from), Encoding.UTF8)
    {
        readonly List<string> texts = [];

        public BuiltEntry Entry()
        {
            // Relies on C# evaluating from left to right: the file, the length, the bytes. The
            // same holds for the arguments in the lines below.
            var (file, data, links) = (File(), ReadBytes(Read7BitEncodedInt()), new EntryLinks());
            List(() => links.Drawings.Add((Text(), Text(), Place())));
            List(() => links.Files.Add((File(), Text())));
            List(() => links.Inside.Add(File()));
            List(() => links.Seen.Add(File()));
            List(() => links.Tags.Add((ReadBoolean(), Text(), Place())));
            List(() => links.Sent.Add(Text()));
            List(() => links.Heard.Add((Text(), Place())));
            List(() => links.Houses.Add((Text(), Text())));
            List(() => links.Identities.Add(new(ReadInt32(), Text(), Text(), Place())));
            List(() => links.Assemblies.Add(Text()));
            // HasMistakes stays false, which is right because Save keeps no entry that has any.
            return new(file, data, links);
        }

        void List(Action read)
        {
            for (var count = Read7BitEncodedInt(); count > 0; count--) read();
        }

        ContentFile File() => files[Read7BitEncodedInt()];

        FilePlace Place() => new(Text(), Read7BitEncodedInt(), Text());

        string Text()
        {
            var number = Read7BitEncodedInt();
            // A number equal to the count of known texts announces a new one, whose string
            // follows. A smaller one repeats an earlier text.
            if (number == texts.Count) texts.Add(ReadString());
            return texts[number];
        }
    }
}
