namespace Wrenfold.Engine;

/// <summary>The states of an animator, their clips, and what leads from one to the next.</summary>
public class AnimatorContent : DataAsset
{
    public AnimatorLayer[] Layers = [];
    public AnimatorValue[] Values = [];
}

/// <summary>States of which one is current. Several layers run side by side, later ones on top.</summary>
[Record]
public class AnimatorLayer
{
    public string Name = "Base Layer";

    /// <summary>It begins with the first.</summary>
    public AnimatorState[] States = [];

    /// <summary>Ways that are open from every state.</summary>
    public AnimatorLink[] FromAnywhere = [];
}

[Record]
public class AnimatorState
{
    public string Name = "";
    public AnimationClip? Clip;
    public float Speed = 1;
    public AnimatorLink[] Links = [];
}

/// <summary>A way to another state. Without conditions it is taken when the clip is over.</summary>
[Record]
public class AnimatorLink
{
    public string To = "";
    public AnimatorCondition[] When = [];

    /// <summary>Waits for this share of the clip as well.</summary>
    public float After;
}

public enum Comparison { IsOn, IsOff, Above, Below, Equals, Differs }

[Record]
public class AnimatorCondition
{
    public string Value = "";
    public Comparison Is;
    public float Than;
}

/// <summary>A switch, number or trigger that conditions ask for. A trigger goes off by itself once it has led somewhere.</summary>
[Record]
public class AnimatorValue
{
    public string Name = "";
    public float Start;
    public bool IsTrigger;
}
