namespace Wrenfold.Extensions;

/// <summary>
/// On a door that is made of frames: while it is shut nothing gets onto the boards behind it.
/// <code>"ShutsIn": ["upper", "lower"]</code>
/// </summary>
public sealed class ShutsIn : WFBehaviour
{
    public SceneObject[] boards = [];

    protected override void Started() => new StateGate(this).Before(boards).Follow(Object.First<ObjectFrames>());
}
