/*
 * Reports the player's strategic weapons as a list of numbers, which has no set flag of its own
 * and counts as set when it isn't empty.
 */
using System.Collections.Generic;

namespace Ashgrove.Protocol.Structure;

/// <summary>Reports that the player has changed his strategic weapons.</summary>
public class ChangeStrategicWeaponReq : ChatMessage
{
    public ChangeStrategicWeaponReq()
    {
    }

    public ChangeStrategicWeaponReq(List<int> strategicWeaponMetaId) => StrategicWeaponMetaId = strategicWeaponMetaId;

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public List<int> StrategicWeaponMetaId { get; set; } = [];

    internal override void Fields(ref FieldCodec codec)
    {
        // The codec gets the list object, not a ref to the property, so it can change the contents
        // but not swap the list.
        codec.Packed(1, StrategicWeaponMetaId);
    }

    public readonly struct Isset(ChangeStrategicWeaponReq of)
    {
        public bool strategicWeaponMetaId => of.StrategicWeaponMetaId.Count > 0;
    }
}
