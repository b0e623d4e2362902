/*
 * Identifies regions by text and compares them by that text alone. Two static tables turn the
 * built-in enum values into full names, and SensitiveType looks them up there to test for a
 * built-in tag or to become one. The asset itself holds a list of categories, which UpdateDefault
 * extends with what GetDefault yields.
 */
namespace Wrenfold.Core;

/// <summary>The vocabulary of sockets and hover regions: a region and a thing match when they carry the same name.</summary>
public sealed class WFTagsDefinitions : DataAsset
{
    public const string defaultSocketName = "Default";
    public const string defaultHoverName = "DefaultHover";

    /// <summary>
    /// Enum.GetNames sorts by value and the enum counts up from 0 without gaps, so a tag's number
    /// is its index here: CharStandArea is 1 and finds Default\CharStandArea. Explicit values or
    /// gaps in the enum would break the lookup.
    /// </summary>
    static readonly string[] socketNames = NamesOf<DefaultSocketTags>(defaultSocketName);
    static readonly string[] hoverNames = NamesOf<DefaultHoverTags>(defaultHoverName);

    public List<TagCategory> categories = [];

    /// <summary>A kind of region: the category, a backslash and the name inside it.</summary>
    [Record]
    public sealed class SensitiveType
    {
        public string name = "";

        public SensitiveType() { }

        public SensitiveType(string name) => this.name = name;

        public bool IsEqual(DefaultSocketTags tag) => name == socketNames[(int)tag];
        public bool IsEqual(DefaultHoverTags tag) => name == hoverNames[(int)tag];
        public void ToDefault(DefaultSocketTags tag) => name = socketNames[(int)tag];
        public void ToDefault(DefaultHoverTags tag) => name = hoverNames[(int)tag];

        public override bool Equals(object? other) => other is SensitiveType type && type.name == name;
        /// <summary>
        /// Follows the changeable name: an instance renamed while it is a key in a hash table is no
        /// longer found there.
        /// </summary>
        public override int GetHashCode() => name.GetHashCode();
        public override string ToString() => name;

        /// <summary>
        /// The null test is a pattern, so it does not call this operator again; null equals only
        /// null.
        /// </summary>
        public static bool operator ==(SensitiveType? a, SensitiveType? b) => a is null ? b is null : a.Equals(b);
        public static bool operator !=(SensitiveType? a, SensitiveType? b) => !(a == b);
        public static implicit operator string(SensitiveType type) => type.name;
    }

    [Record]
    public sealed class TagCategory
    {
        public enum Type { Socket, Hover }

        public bool editable = true;
        public string name = "";
        public List<SensitiveType> socketTypes = [];
        public Type type;
    }

    public enum DefaultSocketTags
    {
        CharSitArea, CharStandArea, CharSleepAreaLeft, CharSleepAreaRight, CharLeftHand, CharRightHand, CharShoes, CharHat,
        CharOutfit, CharNeck, CharMask, CharGlasses, CharWig, CharAccessory, CharGloveRight, CharGloveLeft,
    }

    public enum DefaultHoverTags { Character, CharMouth }

    /// <summary>The built-in categories that are missing.</summary>
    public IEnumerable<TagCategory> GetDefault()
    {
        if (!Has(defaultSocketName)) yield return Category<DefaultSocketTags>(defaultSocketName, TagCategory.Type.Socket);
        if (!Has(defaultHoverName)) yield return Category<DefaultHoverTags>(defaultHoverName, TagCategory.Type.Hover);
    }

    public void UpdateDefault()
    {
        // The spread runs GetDefault to its end before the list grows, as its checks read that
        // same list. A second call adds nothing, because the socket category is then present.
        if (!Has(defaultSocketName)) categories.AddRange([.. GetDefault()]);
    }

    static string[] NamesOf<T>(string category) where T : struct, Enum => [.. Enum.GetNames<T>().Select(tag => $@"{category}\{tag}")];

    bool Has(string name) => categories.Exists(category => category.name == name);

    static TagCategory Category<T>(string name, TagCategory.Type type) where T : struct, Enum => new()
    {
        name = name,
        editable = false,
        type = type,
        socketTypes = [.. Enum.GetNames<T>().Select(tag => new SensitiveType(tag))],
    };
}
