namespace Wrenfold.Engine;

public enum TextAlignment { Left, Centre, Right }

public enum FontStyle { Normal, Bold, Italic, BoldItalic }

/// <summary>How a text is set.</summary>
/// <param name="Size">The height of a line's letters, in the units that the result is to have.</param>
/// <param name="Width">Where lines are broken; 0 for never.</param>
/// <param name="HasMarks">Marks such as &lt;b&gt; and &lt;color=#ff0000&gt; are meant, not shown.</param>
public readonly record struct TextStyle(
    Font Font, float Size, FontStyle Style = FontStyle.Normal, TextAlignment Alignment = TextAlignment.Left, float Width = 0,
    float LineSpacing = 1, bool HasMarks = false, float TabSize = 4);
