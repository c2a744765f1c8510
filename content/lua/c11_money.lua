-- The money panel of the lobby and its screens.

Class("MoneyLua", View)

-- The most coins that the panel has room for.
local MostInFull = 999999

-- "OnEnable" and "OnDisable" come from the panel's UIComponentLua.
function MoneyLua:OnEnable()
  self.bag = Func.ItemPackage
  self.bag:AddLuaListener(self.node.mScrObj, nil)
end

function MoneyLua:OnDisable()
  self.bag:RemoveLuaListener(self.node.mScrObj, nil)
end

-- Called every frame. Writes all digits of the coins: the client's short form, like "49K", hides what a purchase costs.
function MoneyLua:OnUpdate()
  local coins = self.panel.snCurDispGold.nCur
  if coins == self.coins then return end
  self.coins = coins
  self.txtGold.Text = coins > MostInFull and UIUtils.FormatNumWithKMB(coins) or coins
end

-- For energy, the panel itself shows losses and gains of a single point; it leaves larger gains to scripts.
function MoneyLua:OnPackageEvent(event)
  if event.idx == Id.ITEM_ENERGY and event.DeltaNum > 1 then
    self.panel:OnPlayEngergyAnimate(self.panel.snCurDispEnergy.nCur, self.bag:GetEnergyNum())
  end
end
