/*
 * Holds the shapes that ad and purchase events take between the game and the attribution service,
 * with helpers that turn them into text. The attribution sender builds AdEventSchema and
 * PurchaseEventSchema from an event's parameters, then reads their fields to make its report. The
 * purchase types nest: the event holds a product, and the product holds its definition and
 * metadata.
 */
namespace ZelqPlatform.AnalyticsBase;

/// <summary>What one shown ad has earned. The names are those on the wire.</summary>
public sealed class AdEventSchema
{
    public int precisionType;
    public string? adType, monetizationNetwork;
    public int mediationNetwork;
    /// <summary>
    /// Not fixed after loading: the attribution sender overwrites it with the capped amount when
    /// precisionType calls for a cap.
    /// </summary>
    public double eventRevenue;
    public string? revenueCurrency;
    public string? ad_status, ad_unit_network_name, ad_unit_name, ad_unit_format, ad_unit_id, ad_unit_precision, ad_imp_id;
    public string? creative_id, placement, mediation, network_placement, imp_level_revenue, af_revenue, af_currency;
}

/// <summary>A purchase, as the attribution service hears of it.</summary>
public sealed class PurchaseEventSchema
{
    /// <summary>
    /// Declared as non-null, yet a deserialized event can arrive without it, so the attribution
    /// sender checks it before reading further.
    /// </summary>
    public PurchaseProduct product = null!;
    public Receipt? receipt;
}

public sealed class PurchaseProduct
{
    public ProductDefinition definition = null!;
    public ProductMetadata metadata = null!;
    public string transactionID = "", receipt = "";
    public bool hasReceipt;
}

public sealed class ProductDefinition
{
    public string id = "";
}

public sealed class ProductMetadata
{
    public string isoCurrencyCode = "", localizedPrice = "";
}

public sealed class Receipt
{
    public string transactionId = "";
}

public static class AdEventSchemaExtensions
{
    public static string ToString(AdEventSchema ad) =>
        $"ad_unit_precision : {ad.ad_unit_precision}ad_imp_id : {ad.ad_imp_id}" +
        $"ad_unit_name : {ad.ad_unit_name}ad_unit_id : {ad.ad_unit_id}" +
        $"creative_id : {ad.creative_id}placement : {ad.placement}network_placement : {ad.network_placement}ad_status : {ad.ad_status}" +
        $"ad_unit_network_name : {ad.ad_unit_network_name}mediation : {ad.mediation}ad_unit_format : {ad.ad_unit_format}" +
        $"imp_level_revenue : {ad.imp_level_revenue}af_revenue : {ad.af_revenue}af_currency : {ad.af_currency}";
}

public static class PurchaseEventSchemaExtensions
{
    /// <summary>
    /// Reads through definition and metadata without a null test, so both must be filled in before
    /// the call.
    /// </summary>
    public static string ToString(PurchaseEventSchema purchaseEvent)
    {
        var product = purchaseEvent.product;
        return $"product :     definition :         id : {product.definition.id}    metadata : " +
            $"        isoCurrencyCode : {product.metadata.isoCurrencyCode}        localizedPrice : {product.metadata.localizedPrice}" +
            $"    transactionID : {product.transactionID}    receipt : {product.receipt}";
    }
}
