using System.Text;

namespace Wrenfold.Harness;

/// <summary>Sends a sample into a file and back, and shows what of it came back.</summary>
public sealed class SavedSamplePage : Behaviour
{
    public SerializeSceneObjectTest? bench;
    public ButtonElement? send;
    public LabelElement? before, after;

    /// <summary>The picture that came back.</summary>
    public PictureElement? picture;

    protected override void Created() => send!.Clicked += Send;

    void Send()
    {
        before!.Text = TextOf(bench!.targets);
        bench.Serialize();
        var back = bench.Deserialize();
        after!.Text = TextOf(back);
        foreach (var one in back)
        {
            if (one?.FirstBelow<RuntimeSprite>()?.GetSpriteRenderer() is { } shown)
            {
                picture!.Sprite = shown.Sprite;
                picture.Object.Active = true;
            }
            one?.Remove();
        }
    }

    static string TextOf(IEnumerable<SceneObject?> things)
    {
        var text = new StringBuilder();
        foreach (var thing in things)
            if (thing != null) Write(thing, "", text);
        return $"{text}";
    }

    static void Write(SceneObject thing, string margin, StringBuilder text)
    {
        text.AppendLine($"{margin}{thing.Name}");
        // The first is its place.
        for (var i = 1; i < thing.PartCount; i++)
        {
            var part = thing.Part(i);
            text.Append($"{margin}  - {part.GetType().Name}");
            // Of what it is set to, a choice says most in one word.
            foreach (var member in ClassTable.Of(part.GetType()).Members)
                if (member.Type.IsEnum && member.Get(part) is Enum choice && Convert.ToInt64(choice) != 0) text.Append($" {choice}");
            text.AppendLine();
        }
        foreach (var child in thing.Transform.Children) Write(child.Object, margin + "    ", text);
    }
}
