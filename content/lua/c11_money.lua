-- The money panel of the lobby and its screens.

Class("MoneyLua", View)

-- "OnEnable" and "OnDisable" come from the panel's UIComponentLua.
function MoneyLua:OnEnable()
  self.bag = Func.ItemPackage
  self.bag:AddLuaListener(self.node.mScrObj, nil)
end

function MoneyLua:OnDisable()
  self.bag:RemoveLuaListener(self.node.mScrObj, nil)
end

-- The panel follows losses and single points of energy by itself; larger gains it leaves to us.
function MoneyLua:OnPackageEvent(event)
  if event.idx == Id.ITEM_ENERGY and event.DeltaNum > 1 then
    self.panel:OnPlayEngergyAnimate(self.panel.snCurDispEnergy.nCur, self.bag:GetEnergyNum())
  end
end
