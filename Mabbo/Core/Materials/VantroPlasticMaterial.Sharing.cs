/*
 * Lets surfaces with the same decal, bump map and shadow map use one material, and carries the
 * remaining values from one surface to another. PlasticMaterialManager counts the users of each
 * trio: AddMaterial joins a part to its entry, RemoveMaterial takes it out, and the last to leave
 * drops the entry. Both find the entry by the part's current pictures, so a part must leave before
 * its pictures change and join again afterwards.
 */
namespace Mabbo.Materials;

// What several things have in common, and what one can take over from another.
public sealed partial class VantroPlasticMaterial
{
    /// <summary>
    /// Tells Move whether there is a shared material to leave before a picture changes.
    /// </summary>
    private bool HasJoined { get; set; }

    /// <summary>All values of a plastic surface but its pictures.</summary>
    public readonly record struct VantroPlasticMaterialClone(
        Colour Color, Vector2 DecalTiling, Vector2 DecalOffset, Colour SpecularColor, float Smoothness, float Width, Colour SpecularColor2,
        float Smoothness2, float Width2, Vector3 SpecLight2Direction, float BumpAmount, float BakeMultiplier, float ShadingDepth);

    public VantroPlasticMaterialClone Clone() => new(
        color, decalTiling, decalOffset, specularColor, smoothness, width, specularColor2, smoothness2, width2, specLight2Direction, bumpAmount,
        bakeMultiplier, shadingDepth);

    /// <summary>
    /// Goes through the properties, so the values reach the renderer as well as the fields.
    /// Pictures and preset stay those of the receiving part.
    /// </summary>
    public void SetFromClone(VantroPlasticMaterialClone clone)
    {
        BakeMultiplier = clone.BakeMultiplier;
        BumpAmount = clone.BumpAmount;
        Color = clone.Color;
        DecalOffset = clone.DecalOffset;
        DecalTiling = clone.DecalTiling;
        (ShadingDepth, Smoothness, Smoothness2) = (clone.ShadingDepth, clone.Smoothness, clone.Smoothness2);
        SpecularLight2Direction = clone.SpecLight2Direction;
        SpecularColor = clone.SpecularColor;
        SpecularColor2 = clone.SpecularColor2;
        Width = clone.Width;
        Width2 = clone.Width2;
    }

    /// <summary>One shared material for each trio of pictures, as long as anything shows it.</summary>
    public static class PlasticMaterialManager
    {
        /// <summary>
        /// A missing picture counts as part of the key: all things without any pictures share the
        /// entry (null, null, null).
        /// </summary>
        private static readonly Dictionary<(Picture? Decal, Picture? BumpMap, Picture? ShadowMap), MaterialData> materials = [];

        public sealed class MaterialData(Material material)
        {
            public Material Material => material;
            public int Count { get; internal set; }
        }

        /// <summary>How many trios there are.</summary>
        public static int Count => materials.Count;

        public static void AddMaterial(VantroPlasticMaterial part)
        {
            var clone = part.Clone();
            var data = GetSharedMaterialData(KeyOf(part));
            part.SetSharedMaterial(data.Material);
            data.Count++;
            part.HasJoined = true;
            // The shared material carries no values, so the part writes its own to its renderer;
            // otherwise colour and shine would be drawn as zero.
            part.SetFromClone(clone);
        }

        public static void RemoveMaterial(VantroPlasticMaterial part)
        {
            part.HasJoined = false;
            // Read from the pictures as they are now; had they changed already, another trio would
            // lose a user.
            var key = KeyOf(part);
            if (!materials.TryGetValue(key, out var data))
            {
                ColorLogger.LogWarning($"Attempting to remove a material not added to cache ({part.Name})", ColorLogger.Color.Orange);
                return;
            }
            // With two users the first to leave brings the count to 1 and the second removes the
            // entry; the next to join gets a new material.
            if (--data.Count == 0) materials.Remove(key);
        }

        /// <summary>
        /// Makes a missing entry with a count of 0; the counting is left to AddMaterial.
        /// </summary>
        public static MaterialData GetSharedMaterialData((Picture? Decal, Picture? BumpMap, Picture? ShadowMap) key)
        {
            if (materials.TryGetValue(key, out var data)) return data;
            // It has no values of its own: what a thing has not been given is zero and is drawn as zero.
            var material = new Material("Plastic", "Mabbo/Vantro Plastic").With("_MainTex", key.Decal).With("_BumpMap", key.BumpMap)
                .With("_ShadowMap", key.ShadowMap);
            return materials[key] = new(material);
        }

        private static (Picture?, Picture?, Picture?) KeyOf(VantroPlasticMaterial part) => (part.decal, part.bumpMap, part.shadowMap);
    }
}
