namespace Wrenfold.Builder.Art.Places;

/// <summary>The calm colours of a place: paler than all that can be touched there. Outdoors the wall is the sky and the floor is the ground.</summary>
public sealed record Mood(string Wall, string Pattern, string Trim, string Floor, string Line)
{
    static readonly Dictionary<string, Mood> All = new()
    {
        ["evening"] = new("#FFEBCB", "#FFE5BD", "#FFFAF0", "#EDC69C", "#E2B588"),     // low sun on honey
        ["kitchen"] = new("#FFF5E1", "#FFEDD0", "#FFFFFF", "#F7DFBF", "#F2D5B0"),     // morning sun
        ["bath"] = new("#D3F0F3", "#C5E9EE", "#FFFFFF", "#CBDDEE", "#C0D5E9"),        // fresh water
        ["bedroom"] = new("#EFE6FB", "#E6DBF7", "#FFFFFF", "#EBCBA5", "#E0BD93"),     // a soft dream
        ["night"] = new("#8794D2", "#919EDA", "#B9C3EE", "#A596C4", "#978AB8"),       // lights out, and one lamp on
        ["hall"] = new("#FDF1E1", "#FBE9D4", "#FFFFFF", "#E7C39D", "#DBB189"),        // warm wood
        ["airport"] = new("#E3EDF8", "#D6E4F4", "#FFFFFF", "#D5DEEC", "#C7D3E5"),     // wide and bright
        ["hospital"] = new("#E2F5EC", "#D3EEE2", "#FFFFFF", "#CFE3E4", "#BFD7DA"),    // calm and kind
        ["fire"] = new("#E9E4EE", "#DDD6E4", "#FFFFFF", "#C9C6D6", "#BAB6CA"),        // a cool hall, so that red shines
        ["farm"] = new("#BDE7FF", "#E2F6FF", "#CDECB4", "#A9D67C", "#97C96A"),        // a summer morning
        ["beach"] = new("#A8E1FA", "#DDF5FC", "#42B6DE", "#FBE3B4", "#F3D49B"),       // noon by the sea; the trim is the water
        ["reef"] = new("#A6E9F5", "#45B4DC", "#7ACFE8", "#FBE3B4", "#F0CD94"),        // under water, in the sun
        ["cave"] = new("#EDC9A0", "#F3D6B3", "#FFFFFF", "#E8CBA6", "#DBB88E"),        // warm stone by a fire
        ["jungle"] = new("#B4E3D6", "#C6EBD9", "#FFFFFF", "#E0D4C1", "#D8CAB4"),      // behind glass, a hot wet morning
        ["desert"] = new("#BDE5F4", "#DDF1F3", "#FFFFFF", "#F3DFB2", "#E9D09C"),      // sand, and a wide sky
        ["space"] = new("#F1ECF8", "#E7E0F3", "#FFFFFF", "#CFC8E8", "#BFB7DE"),       // cool light between the stars
        ["workshop"] = new("#E6F2EC", "#DAEBE3", "#FFFFFF", "#DAD3DF", "#CDC5D5"),    // cool air, so that wood glows
        ["meadow"] = new("#C9ECFB", "#E8F8FE", "#FFFFFF", "#D9D2E0", "#D0C8DA"),      // stone halls with a wide view
        ["plaza"] = new("#BDE7FF", "#E4F6FF", "#D3EDC6", "#E9E2F3", "#D9CEE8"),       // lilac stone under the morning sun
        ["mall"] = new("#F6EEFB", "#EEE3F7", "#FFFFFF", "#E3DCEF", "#D6CBE5"),        // so bright that all goods shine
        ["toys"] = new("#F6EEFB", "#EEE2F6", "#FFFFFF", "#F1DFD3", "#E6CDBE"),        // the mall's light on a floor to play on
        ["arcade"] = new("#6F5FAE", "#7969B7", "#9585CC", "#9183C4", "#8577B9"),      // dim, and every machine has its own lamp
        ["square"] = new("#BDE7FF", "#E6F7FF", "#D5EFC4", "#EADFCB", "#DCCDB3"),      // pale stone before the museum
        ["fair"] = new("#5B4A94", "#FFB38F", "#8F5FA6", "#A98CC4", "#9F82BC"),        // dusk, and all the lamps go on
    };

    /// <summary>One of those above, or a room's own five colours in a row.</summary>
    public static Mood Named(string name) =>
        All.TryGetValue(name, out var mood) ? mood
            : name.Split(' ') is [var wall, var pattern, var trim, var floor, var line] ? new(wall, pattern, trim, floor, line)
            : throw new ArgumentException($"no mood is called \"{name}\": there are {string.Join(", ", All.Keys)}");
}
