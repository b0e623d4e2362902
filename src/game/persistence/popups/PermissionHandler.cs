/*
 * Makes the permission popup and a completion callback reachable through Instance, which the
 * handler created last holds.
 */
namespace Wrenfold.Core;

public sealed class PermissionHandler : Behaviour
{
    public static PermissionHandler? Instance { get; private set; }

    public UIPopUpPermission? PermissionUi;

    public WFBehaviour.Delegate? OnRequestCompleted;

    protected override void Created() => Instance = this;
}
