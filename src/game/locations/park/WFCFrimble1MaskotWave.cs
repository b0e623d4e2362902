/*
 * Both kinds of physics callback, solid contact and trigger, hand the other object's name to the
 * same printer.
 */
namespace Wrenfold.Custom;

/// <summary>Logs what it runs into.</summary>
public sealed class WFCFrimble1MaskotWave : WFBehaviour
{
    protected override void ContactBegan(Contact contact) => WFCDebugLogDisplayer.OwnPrinter(contact.Other.Object.Name, this);

    protected override void TriggerBegan(Collider other) => WFCDebugLogDisplayer.OwnPrinter(other.Object.Name, this);
}
