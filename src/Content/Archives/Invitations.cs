using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Archives;

/// <summary>Three pictures beside the first windows. They tell a new player what there is to do.</summary>
internal static class Invitations
{
    public static IEnumerable<(string Name, SKBitmap Picture)> Take(CatalogueItem[] items)
    {
        yield return ("apart", Find(ModelNames.ServicePistol).InviteApart);
        yield return ("operate", Find("revolver").InviteWorking);
        yield return ("compare", Find("bolt_rifle").InviteWhole);

        // Until one is modelled, the first firearm sits for it.
        ItemPictures Find(string key) => (items.FirstOrDefault(item => item.Key == key) ?? items[0]).Pictures;
    }
}
